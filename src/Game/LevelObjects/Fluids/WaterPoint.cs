namespace Mirevale.LevelObjects.Fluids;

/// <summary>A point of a surface, in the fluid's own space: it goes up and down by its speed, which counts for a sixtieth of a second.</summary>
public record struct WaterPoint(float x, float y, float v);
