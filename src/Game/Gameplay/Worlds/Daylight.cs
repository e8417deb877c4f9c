namespace Mirevale.Gameplay.Worlds;

/// <summary>Lights the background for the time of day a level is set in.</summary>
public class Daylight : Component
{
    public string Time = "";   // a key of the world's OtherTimes, or empty for its usual time
    public SO_WorldInfo World;
    public Parallax Landscape;
    public MeshVisual Sky, Stars;
    public SpriteVisual Sun;

    protected override void OnCreated()
    {
        TimeOfDay time = Time == "" ? new() { Sky = World.Sky } : World.OtherTimes[Time];
        Sky.Mesh = WorldTemplates.CreateSky(time.Sky);
        Stars.Mesh = WorldTemplates.CreateStars(time.StarCount);
        (Sun.Object.LocalPosition, Sun.Object.Scale, Sun.Color) = (time.Sun, new(time.SunScale), time.SunColor);
        Landscape.Tint = time.Tint;
    }
}
