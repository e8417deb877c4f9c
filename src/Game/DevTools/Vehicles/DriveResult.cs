namespace Mirevale.DevTools.Vehicles;

/// <summary>In seconds and metres a second. It rears by so many degrees.</summary>
public readonly record struct DriveResult(double To5, double ToTop, float Top, float Rear, double ToStand);
