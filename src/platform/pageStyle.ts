// Phones have no page to style: their letters are built into the application.
