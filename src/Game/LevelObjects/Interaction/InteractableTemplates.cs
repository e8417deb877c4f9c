using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Interaction;

static class InteractableTemplates
{
    [Template("Prefabs/Pool/InteractableBoundsDrawer")]
    static SceneObject BuildFrame()
    {
        var frame = new SpriteVisual { Sprite = Assets.Get<Sprite>("FX/frame"), Mode = SpriteMode.Sliced, Order = 90 };
        return new("InteractableBoundsDrawer") { new InteractableBoundsDrawer { spriteRend = frame }, frame };
    }

    /// <summary>Creates a medkit without an effect. The code that places the medkit has to add one.</summary>
    [Template("Prefabs/LevelObjects/Medkit")]
    static SceneObject BuildMedkit() => new("Medkit") { new InteractableTag(), LevelParts.CreatePicture("Props/medkit", -40) };
}
