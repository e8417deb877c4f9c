namespace Mirevale.LevelObjects.Fluids;

/// <summary>A point on a fluid's surface, in the fluid's local space. Its vertical speed is in metres per simulation step (1/60 s).</summary>
public record struct WaterPoint(float x, float y, float v);
