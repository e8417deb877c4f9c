using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.Core;

namespace Mirevale.Server.Leaderboards;

[ApiController]
public class LeaderboardController(ScoreStore scores) : ControllerBase
{
    [HttpPost(ApiPaths.LeaderboardGet)]
    public LeaderboardGetResponse GetLeaderboard(LeaderboardGetRequest request)
    {
        LeaderboardArgs args = request.Args ?? new();
        return new() { Players = scores.GetTop(args), Requestee = scores.Find(User.GetPlayerId(), args), WeekStart = args.Period == LeaderboardPeriod.Week ? scores.WeekStart : default };
    }
}
