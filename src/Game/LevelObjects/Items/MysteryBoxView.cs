namespace Mirevale.LevelObjects.Items;

/// <summary>A gift with unknown contents. Clicking the gift or pressing its key shows an ad, then opens the gift.</summary>
public class MysteryBoxView : Component
{
    const float UnitSize = 0.02f;   // metres per UI unit
    const float HideDuration = 0.2f;

    static readonly Vector2 Size = new(100, 104);

    public SceneObject Root;   // its origin is on the ground
    public MButton Button;

    public void DisposeAndDestroy()
    {
        Button.CanvasGroup!.BlocksPointer = false;
        Root.TweenScale(Vector2.Zero, HideDuration).With(Ease.InBack).Then(Root.Destroy);
    }

    [Template("MysteryBox/MysteryBox_0")]
    static SceneObject Build()
    {
        Sprite box = Assets.Get<Sprite>("Props/mystery-box")!;
        UiRect boxRect = UiRect.At(Anchor.Bottom, box.Size / Sprite.UnitsPerMetre / UnitSize);
        var view = new MysteryBoxView();
        view.Button = UiKit.Button(view, new("root")
        {
            new Image { Color = Color.Clear },   // makes the button larger than the box, so it's easier to click
            new SceneObject("box") { boxRect, new Image { Sprite = box, CatchesPointer = false }, new AttentionShake() },
            new SceneObject("ad") { UiRect.At(Anchor.Top, new(48, 34)), UiKit.PanelImage("counter"), new SceneObject("icon") { UiRect.At(Anchor.Center, new(28)), new Image { Sprite = Assets.Get<Sprite>("UI/icons#video"), CatchesPointer = false } } },
        }).WithKey(InputAction.Use);
        return view.Root = new("MysteryBox")
        {
            new SceneObject("canvas", position: new(0, UnitSize * Size.Y / 2), scale: new(UnitSize)) { new Canvas { Kind = CanvasKind.World, Order = 10 }, UiRect.At(Anchor.Center, Size), view.Button.Object },
        };
    }
}
