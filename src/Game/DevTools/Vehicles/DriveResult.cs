namespace Mirevale.DevTools.Vehicles;

/// <summary>How a car accelerates and brakes. Times are in seconds, speeds in m/s, and the pitch is in degrees.</summary>
public readonly record struct DriveResult(double TimeTo5, double TimeToTopSpeed, float TopSpeed, float MaxPitch, double StopTime);
