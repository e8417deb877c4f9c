-- From which devices an address has signed in, as a keyed hash of both.
CREATE TABLE devices (
  key BLOB PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE
) WITHOUT ROWID;
CREATE INDEX devices_by_player ON devices (player);
