-- Times are in Unix milliseconds. Email addresses, IP addresses and device IDs are stored only as keyed hashes.

CREATE TABLE players (
  id INTEGER PRIMARY KEY AUTOINCREMENT,   -- never reused
  role INTEGER NOT NULL,
  name TEXT UNIQUE COLLATE NOCASE,
  language TEXT,
  created INTEGER NOT NULL,
  coins INTEGER NOT NULL DEFAULT 0 CHECK (coins >= 0),
  profile TEXT NOT NULL DEFAULT '{}',
  referrer INTEGER,                       -- stays even if that player is deleted
  reported INTEGER,                       -- when statistics last arrived; null if the next ones only set a baseline
  epoch INTEGER NOT NULL DEFAULT 0,       -- tokens from other epochs are void
  banned INTEGER NOT NULL DEFAULT 0,
  step INTEGER NOT NULL DEFAULT 0,        -- how many steps of the daily coins were paid on this day
  day INTEGER NOT NULL DEFAULT 0          -- since the Unix epoch
);

INSERT INTO players (id, role, created) VALUES (1, 1, 0);   -- shared by all guests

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
  player INTEGER REFERENCES players ON DELETE CASCADE,   -- null for everyone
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

-- Week 0 is all time. The others are named after their Monday, in days since the Unix epoch.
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

-- Responses to calls that changed something, in case a game repeats the call.
CREATE TABLE answers (
  player INTEGER NOT NULL,
  path TEXT NOT NULL,
  key TEXT NOT NULL,
  time INTEGER NOT NULL,
  text TEXT NOT NULL,
  PRIMARY KEY (player, path, key)
) WITHOUT ROWID;
CREATE INDEX answers_by_time ON answers (time);
