using Mirevale.Stick.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>A figure in a cutscene, animated entirely by clips. Its origin is on the ground.</summary>
public class Actor : Component
{
    const float HipHeight = 0.92f;

    public SController Figure;

    /// <summary>Clothes to wear instead of a skin. With neither, the actor is dressed like the player.</summary>
    public List<Template> Outfit = [];
    public int OrderOffset;   // added to the sorting order of every limb

    bool _isReady;

    /// <summary>The name of the motion the actor is playing, from "Cutscenes/Actors".</summary>
    public string Motion { get; set { if (field != value) Play(field = value); } } = "stand";

    protected override void OnStarted()
    {
        Figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right });
        if (Outfit.Count > 0)
            Figure.equipmentHolder.EquipCustomItems(EquipTargetType.animation_model, Figure.animationController, Outfit);
        else if (Figure.Skin.Value == null)
            Figure.equipmentHolder.EquipAnimationController();
        Figure.animationController.anim.Motions = Assets.Get<MotionSet>("Cutscenes/Actors");
        Figure.animationController.ShiftSortingOrder(OrderOffset);
        _isReady = true;
        Play(Motion);
    }

    /// <summary>Starts the motion, or leaves that to <see cref="OnStarted"/> if the figure isn't ready yet.</summary>
    void Play(string motion)
    {
        if (_isReady)
            Figure.animationController.anim.FadeWithin(motion, 0.15f);
    }

    public static SceneObject Build(string name, SkinType? skin, int orderOffset, float size = 1)
    {
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Build();
        figure.LocalPosition = new(0, HipHeight);
        var actor = new Actor { Figure = figure.Get<SController>()!, OrderOffset = orderOffset };
        if (skin != null)
            actor.Figure.Skin.Value = Assets.Get<SkinInfo>($"Content/SkinInfos/{skin}");
        return new(name, scale: new(size)) { actor, figure };
    }
}
