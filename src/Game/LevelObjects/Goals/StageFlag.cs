namespace Mirevale.LevelObjects.Goals;

/// <summary>The flag of a stage, which shows whether the player comes back here.</summary>
public class StageFlag : Component
{
    public StageFlagState state;

    /// <summary>The pole with all that is on it.</summary>
    public SceneObject flagT;
    public SpriteVisual flagCloth;
    public Color noneClothColor;
    public Color activeClothColor;
    public Color failedClothColor;

    /// <summary>Where it stands, from its stage.</summary>
    public Vector2 At { set => Object.LocalPosition = value; }

    public void SetFlagState(StageFlagState next)
    {
        state = next;
        flagCloth.Color = next switch
        {
            StageFlagState.none => noneClothColor,
            StageFlagState.active => activeClothColor,
            StageFlagState.failed => failedClothColor,
            _ => flagCloth.Color,
        };
    }
}
