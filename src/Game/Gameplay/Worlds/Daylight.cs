namespace Mirevale.Gameplay.Worlds;

/// <summary>Lights the background for the time of day a level is set in.</summary>
public class Daylight : Component
{
    public string Time = "";   // a key of the world's OtherTimes, or empty for its usual time
    public SO_WorldInfo World;
    public MeshVisual Sky, Stars;
    public SpriteVisual Sun;

    public TimeOfDay Light => Time == "" ? World.UsualTime : World.OtherTimes[Time];

    /// <summary>The name of the world's backdrop in this light, e.g. "Fancy-Night".</summary>
    public string Backdrop => Time == "" ? World.Name : $"{World.Name}-{Time}";

    protected override void OnCreated()
    {
        TimeOfDay time = Light;
        Sky.Mesh = WorldTemplates.CreateSky(time.Sky);
        Stars.Mesh = WorldTemplates.CreateStars(time.StarCount);
        Sun.Sprite = Assets.Get<Sprite>(WorldTemplates.GetSheet(Backdrop) + "sun");
        (Sun.Object.LocalPosition, Sun.Object.Scale) = (time.Sun, new(time.SunScale));
    }
}
