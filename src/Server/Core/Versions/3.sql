-- Referred players who have deleted their account. Nobody can be referred twice.
CREATE TABLE invited (
  provider TEXT NOT NULL,
  key BLOB NOT NULL,
  referrer INTEGER NOT NULL,
  PRIMARY KEY (provider, key)
) WITHOUT ROWID;

-- The starting coins count as the first gain.
INSERT INTO scores SELECT 0, 0, player, sum(amount) FROM coin_moves
WHERE type = 'Start' AND player NOT IN (SELECT player FROM logins WHERE provider = 'House') GROUP BY player
ON CONFLICT DO UPDATE SET value = value + excluded.value;
