namespace Mirevale.Gameplay.Worlds;

/// <summary>Tints its object's visuals for the level's time of day. Only for scenery: anything that matters to players keeps its colours and stands out.</summary>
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
