namespace Mirevale.DevTools.Ropes;

/// <summary>How somebody was caught, and let go at half the way up.</summary>
/// <param name="SpeedBefore">In metres a second, as all speeds.</param>
/// <param name="SpeedAtLowestPoint">At the lowest point of his swing.</param>
/// <param name="MaxSpeedChange">By how much one step of physics changed his speed.</param>
/// <param name="MaxGap">Between a palm and what it holds, for longer than one step, in metres.</param>
/// <param name="MaxPull">On a hand, in newtons.</param>
/// <param name="FlightDistance">From below the anchor to where he landed, in metres.</param>
readonly record struct SwingResult(float SpeedBefore, float SpeedAtLowestPoint, float MaxSpeedChange, float MaxGap, float MaxPull, float FlightDistance);
