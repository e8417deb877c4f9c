namespace Mirevale.LevelObjects.Goals;

/// <summary>A stage's flag, which shows whether the stage is the current checkpoint.</summary>
public class StageFlag : Component
{
    public StageFlagState state;
    public SceneObject flagT;   // the pole and everything on it
    public SpriteVisual flagCloth;
    public Color noneClothColor;
    public Color activeClothColor;
    public Color failedClothColor;

    public Vector2 Offset { set => Object.LocalPosition = value; }   // relative to the stage

    public void SetFlagState(StageFlagState newState)
    {
        state = newState;
        flagCloth.Color = newState switch
        {
            StageFlagState.none => noneClothColor,
            StageFlagState.active => activeClothColor,
            StageFlagState.failed => failedClothColor,
            _ => flagCloth.Color,
        };
    }
}
