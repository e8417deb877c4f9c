-- Published maps. A map is listed once its files are in the folder "Maps", under its ID.

CREATE TABLE maps (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  file TEXT NOT NULL UNIQUE,              -- the map's ID in games and in the store
  creator INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  created INTEGER NOT NULL,
  name TEXT NOT NULL,
  description TEXT NOT NULL,
  words TEXT NOT NULL,                    -- name and description in lower case, for searching
  tags TEXT NOT NULL,                     -- JSON list
  language TEXT,
  version TEXT,                           -- of the game
  video TEXT,
  size INTEGER NOT NULL,
  pictures INTEGER NOT NULL,              -- without the icon
  icon INTEGER NOT NULL,
  price INTEGER NOT NULL,
  hidden INTEGER NOT NULL DEFAULT 0,
  downloads INTEGER NOT NULL DEFAULT 0,
  purchases INTEGER NOT NULL DEFAULT 0,
  ratings INTEGER NOT NULL DEFAULT 0,
  stars INTEGER NOT NULL DEFAULT 0,       -- sum of all ratings
  rank REAL NOT NULL GENERATED ALWAYS AS ((17.5 + stars) / (5 + ratings)) STORED   -- as if every map started with five ratings of 3.5
);
CREATE INDEX maps_by_rank ON maps (rank DESC, id);
CREATE INDEX maps_by_creator ON maps (creator, created);
INSERT INTO sqlite_sequence (name, seq) VALUES ('maps', 0);   -- IDs are assigned before there is a row

-- The maps each player has downloaded or bought.
CREATE TABLE owned (
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  map INTEGER NOT NULL REFERENCES maps ON DELETE CASCADE,
  downloaded INTEGER,                     -- the first time
  rated INTEGER,
  rating INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (player, map)
) WITHOUT ROWID;
CREATE INDEX owned_by_map ON owned (map);
CREATE INDEX owned_by_download ON owned (downloaded, map);
CREATE INDEX owned_by_rating ON owned (rated, map, rating);

CREATE TABLE features (
  type INTEGER NOT NULL,
  day INTEGER NOT NULL,                   -- days since the Unix epoch: the day itself or the week's Monday; 0 for the host's recommendations
  map INTEGER NOT NULL REFERENCES maps ON DELETE CASCADE,
  PRIMARY KEY (type, day, map)
) WITHOUT ROWID;

CREATE TABLE comments (
  id INTEGER PRIMARY KEY AUTOINCREMENT,   -- never reused, because reports refer to it
  map INTEGER NOT NULL REFERENCES maps ON DELETE CASCADE,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  time INTEGER NOT NULL,
  text TEXT NOT NULL,
  hidden INTEGER NOT NULL DEFAULT 0
);
CREATE INDEX comments_by_map ON comments (map, hidden);
CREATE INDEX comments_by_player ON comments (player, time);

CREATE TABLE comment_likes (
  comment INTEGER NOT NULL REFERENCES comments ON DELETE CASCADE,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  PRIMARY KEY (comment, player)
) WITHOUT ROWID;
CREATE INDEX comment_likes_by_player ON comment_likes (player);

CREATE TABLE reports (
  id INTEGER PRIMARY KEY,
  player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,
  time INTEGER NOT NULL,
  type INTEGER NOT NULL,                  -- of the target: a player, a map or a comment
  target INTEGER NOT NULL,
  reasons TEXT NOT NULL,
  comment TEXT NOT NULL,
  decided INTEGER NOT NULL DEFAULT 0,     -- the host has hidden it or dismissed the report
  UNIQUE (player, type, target)
);
CREATE INDEX reports_by_target ON reports (type, target);
