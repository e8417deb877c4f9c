-- Player is null for all.
CREATE TABLE messages (
  id INTEGER PRIMARY KEY,
  player INTEGER REFERENCES players ON DELETE CASCADE,
  time INTEGER NOT NULL,
  title TEXT NOT NULL,
  body TEXT NOT NULL,
  topic TEXT
);
CREATE INDEX messages_by_player ON messages (player);

CREATE TABLE message_reads (
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  message INTEGER NOT NULL REFERENCES messages ON DELETE CASCADE,
  PRIMARY KEY (player, message)
) WITHOUT ROWID;

CREATE TABLE videos (
  id INTEGER PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  time INTEGER NOT NULL,
  link TEXT NOT NULL UNIQUE,
  paid INTEGER
);

-- Of the daily coins: the step that comes next, and the day for which that counts, since the Unix epoch.
ALTER TABLE players ADD step INTEGER NOT NULL DEFAULT 0;
ALTER TABLE players ADD day INTEGER NOT NULL DEFAULT 0;
