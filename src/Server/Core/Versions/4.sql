-- The devices that have signed in with an address, as a keyed hash of both.
CREATE TABLE devices (
  key BLOB PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE
) WITHOUT ROWID;
CREATE INDEX devices_by_player ON devices (player);
