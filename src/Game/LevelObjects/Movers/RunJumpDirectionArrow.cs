using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>An arrow that shows the player which way to jump.</summary>
public class RunJumpDirectionArrow : Component
{
    public SceneObject arrowObject;

    [SceneCall]
    public void ActivateArrow(bool active) => arrowObject.Active = active;

    [SceneCall]
    public void SetArrowPosition(Vector2 position) => arrowObject.Position = position;

    [SceneCall]
    public void SetArrowDirection(Vector2 direction) => arrowObject.Angle = Geometry.AngleOf(direction);

    [Template("Prefabs/LevelObjects/DirectionArrow")]
    static SceneObject Build()
    {
        var arrow = new RunJumpDirectionArrow { arrowObject = new("arrow") { LevelParts.CreatePicture("Props/aim#arrow", -45) } };
        return new("DirectionArrow") { arrow, arrow.arrowObject };
    }
}
