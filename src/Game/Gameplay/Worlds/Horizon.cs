namespace Mirevale.Gameplay.Worlds;

/// <summary>Sets which landscape is visible below the horizon, e.g. in gaps between cliffs.</summary>
public class Horizon : Component
{
    public Lowland Below;
    public Daylight Daylight;
    public Parallax Landscape;

    protected override void OnCreated() => Landscape.Layers = WorldTemplates.CreateRows(Daylight.Backdrop, Below);
}
