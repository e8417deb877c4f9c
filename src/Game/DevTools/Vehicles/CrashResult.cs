namespace Mirevale.DevTools.Vehicles;

public readonly record struct CrashResult(bool IsThrown, float DistanceBeyondWall);
