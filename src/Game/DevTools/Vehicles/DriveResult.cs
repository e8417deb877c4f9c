namespace Mirevale.DevTools.Vehicles;

/// <summary>In seconds and metres a second.</summary>
public readonly record struct DriveResult(double To5, double ToTop, float Top, double ToStand);
