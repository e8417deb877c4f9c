namespace Mirevale.DevTools.Vehicles;

/// <summary>In seconds and metres a second. It rears by so many degrees.</summary>
public readonly record struct DriveResult(double TimeTo5, double TimeToTopSpeed, float TopSpeed, float MaxPitch, double StopTime);
