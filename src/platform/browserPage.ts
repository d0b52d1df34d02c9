// Phones have no page to prepare: their letters are built into the application.
