-- What was answered to a call that changes something: if it comes again, it gets the same.
CREATE TABLE answers (
  player INTEGER NOT NULL,
  path TEXT NOT NULL,
  key TEXT NOT NULL,
  time INTEGER NOT NULL,
  text TEXT NOT NULL,
  PRIMARY KEY (player, path, key)
) WITHOUT ROWID;

CREATE INDEX answers_by_time ON answers (time);
