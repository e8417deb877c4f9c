-- Times are Unix milliseconds. What identifies a person or a device is kept as a keyed hash alone.

CREATE TABLE players (
  id INTEGER PRIMARY KEY AUTOINCREMENT,   -- never given twice
  role INTEGER NOT NULL,
  name TEXT UNIQUE COLLATE NOCASE,
  language TEXT,
  created INTEGER NOT NULL,
  coins INTEGER NOT NULL DEFAULT 0 CHECK (coins >= 0),
  profile TEXT NOT NULL DEFAULT '{}',
  referrer INTEGER,                       -- also if that player has left
  reported INTEGER,                       -- when his statistics last came; null if the next ones only say where he begins
  epoch INTEGER NOT NULL DEFAULT 0,       -- tokens of an earlier one are void
  banned INTEGER NOT NULL DEFAULT 0,
  step INTEGER NOT NULL DEFAULT 0,        -- of the daily coins: how many he has had on this day
  day INTEGER NOT NULL DEFAULT 0          -- since the Unix epoch
);

INSERT INTO players (id, role, created) VALUES (1, 1, 0);   -- all guests

CREATE TABLE logins (
  provider TEXT NOT NULL,
  key BLOB NOT NULL,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  password TEXT,
  PRIMARY KEY (provider, key)
) WITHOUT ROWID;

CREATE TABLE mail_codes (
  address BLOB NOT NULL,
  caller BLOB NOT NULL,
  time INTEGER NOT NULL,
  code BLOB NOT NULL,
  tries INTEGER NOT NULL DEFAULT 0
);
CREATE INDEX mail_codes_by_address ON mail_codes (address, time);
CREATE INDEX mail_codes_by_caller ON mail_codes (caller, time);

CREATE TABLE admin_codes (code BLOB PRIMARY KEY, time INTEGER NOT NULL);

CREATE TABLE coin_moves (
  id INTEGER PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  time INTEGER NOT NULL,
  amount INTEGER NOT NULL,
  type TEXT NOT NULL,
  what TEXT,
  metadata TEXT
);
CREATE INDEX coin_moves_by_player ON coin_moves (player);

CREATE TABLE rewards (
  id TEXT PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  time INTEGER NOT NULL,
  reward TEXT NOT NULL,
  message TEXT,
  claimed INTEGER
);
CREATE INDEX rewards_by_player ON rewards (player, claimed);

CREATE TABLE messages (
  id INTEGER PRIMARY KEY,
  player INTEGER REFERENCES players ON DELETE CASCADE,   -- null for all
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

CREATE TABLE stats (
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  id TEXT NOT NULL,
  value INTEGER NOT NULL,
  PRIMARY KEY (player, id)
) WITHOUT ROWID;

-- Week 0 is all time; the others are the days on which they begin.
CREATE TABLE scores (
  board INTEGER NOT NULL,
  week INTEGER NOT NULL,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  value INTEGER NOT NULL,
  PRIMARY KEY (board, week, player)
) WITHOUT ROWID;
CREATE INDEX scores_by_value ON scores (board, week, value DESC);

CREATE TABLE saves (
  player INTEGER PRIMARY KEY REFERENCES players ON DELETE CASCADE,
  time INTEGER NOT NULL
);

CREATE TABLE push_tokens (
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  device BLOB NOT NULL,
  platform TEXT,
  token TEXT NOT NULL,
  PRIMARY KEY (player, device)
) WITHOUT ROWID;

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
