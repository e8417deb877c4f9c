namespace Mirevale.Workshop.MapPage;

public class RateScreenStarView : Component, IPointerEnter
{
    const float Size = 96, SelectedScale = 1.2f;

    public MButton Button;
    public Image Icon;

    public event Action? OnHover;

    public void OnPointerEnter(UiPointer pointer) => OnHover?.Invoke();

    public void Show(bool isLit, bool isSelected)
    {
        Icon.Sprite = Assets.Get<Sprite>(isLit ? "UI/star#gold" : "UI/star#grey");
        Tween.Stop(Icon.Object);
        Icon.Object.TweenScale(new(isSelected ? SelectedScale : 1), 0.1f).InRealTime();
    }

    internal static RateScreenStarView Build()
    {
        var star = new RateScreenStarView { Icon = new() { KeepsAspect = true } };
        star.Button = UiKit.Button(star, new("star") { star.Icon }).Sized(Size, Size);
        return star;
    }
}
