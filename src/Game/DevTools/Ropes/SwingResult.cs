namespace Mirevale.DevTools.Ropes;

/// <summary>How a figure caught a rope, swung on it and flew off. Speeds are in m/s.</summary>
/// <param name="SpeedBefore">The speed just before the figure caught the rope.</param>
/// <param name="MaxSpeed">The highest speed on the rope, normally at the lowest point of the swing.</param>
/// <param name="MaxSpeedChange">The largest change in velocity in a single physics step.</param>
/// <param name="MaxGap">The largest gap between a palm and the rope for more than one step, in metres.</param>
/// <param name="MaxPull">The strongest pull on a hand, in newtons.</param>
/// <param name="FlightDistance">How far from the rope's anchor the figure landed, in metres.</param>
readonly record struct SwingResult(float SpeedBefore, float MaxSpeed, float MaxSpeedChange, float MaxGap, float MaxPull, float FlightDistance);
