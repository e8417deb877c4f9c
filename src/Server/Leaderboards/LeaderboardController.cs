using Microsoft.AspNetCore.Mvc;
using Mirevale.Server.House;

namespace Mirevale.Server.Leaderboards;

[ApiController]
public class LeaderboardController(Scores scores) : ControllerBase
{
    [HttpPost(ApiPaths.LeaderboardGet)]
    public LeaderboardGetResponse Get(LeaderboardGetRequest request)
    {
        LeaderboardArgs args = request.Args ?? new();
        return new() { Players = scores.Best(args), Requestee = scores.Of(User.Player(), args), WeekStart = args.Period == LeaderboardPeriod.Week ? scores.WeekStart : default };
    }
}
