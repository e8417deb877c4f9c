using Mirevale.Stick.Clothes;
using Mirevale.Stick.Skins;

namespace Mirevale.Gameplay.Cutscenes;

/// <summary>A figure that only acts: nothing but clips moves it. Its origin is the ground.</summary>
public class Actor : Component
{
    const float HipHeight = 0.92f;

    public SController Figure;

    /// <summary>In place of a whole skin. Without either it wears what the player wears.</summary>
    public List<Template> Outfit = [];

    /// <summary>In front of others with a lower one.</summary>
    public int OrderOffset;

    bool _isReady;

    /// <summary>What it does, out of the motions of actors.</summary>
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

    /// <summary>Before it has begun to act it only learns its part.</summary>
    void Play(string motion)
    {
        if (_isReady)
            Figure.animationController.anim.FadeWithin(motion, 0.15f);
    }

    public static SceneObject Build(string name, SkinType? skin, int depth, float size = 1)
    {
        var figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Build();
        figure.LocalPosition = new(0, HipHeight);
        var actor = new Actor { Figure = figure.Get<SController>()!, OrderOffset = depth };
        if (skin != null)
            actor.Figure.Skin.Value = Assets.Get<SkinInfo>($"Content/SkinInfos/{skin}");
        return new(name, scale: new(size)) { actor, figure };
    }
}
