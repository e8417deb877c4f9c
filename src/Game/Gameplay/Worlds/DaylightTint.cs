namespace Mirevale.Gameplay.Worlds;

/// <summary>Tints its object's visuals for the level's time of day. Only for the ground and scenery: figures, dangers and goals keep their colours, so they stand out.</summary>
public class DaylightTint : Component
{
    protected override void OnCreated()
    {
        Color tint = Scenes.First<Daylight>()?.Light.SceneryTint ?? Color.White;
        List<Visual> visuals = [];
        GetAll(visuals);
        foreach (Visual visual in visuals)
            if (visual is not SpriteVisual { Sprite: { } sprite } || !sprite.Metadata.ContainsKey("untinted"))   // set in the SVG file, e.g. for lamps and slippery soap
                visual.Color *= tint;
    }
}
