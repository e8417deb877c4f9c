namespace Mirevale.Workshop.MapPage;

public class RateScreenStarView : Component, IPointerEnter
{
    const float Size = 96, LastScale = 1.2f;

    public MButton Button;
    public Image Picture;

    /// <summary>The pointer is over it.</summary>
    public event Action? OnPoint;

    public void OnPointerEnter(UiPointer pointer) => OnPoint?.Invoke();

    public void Show(bool isLit, bool isLast)
    {
        Picture.Sprite = Assets.Get<Sprite>(isLit ? "UI/star#gold" : "UI/star#grey");
        Tween.Stop(Picture.Object);
        Picture.Object.TweenScale(new(isLast ? LastScale : 1), 0.1f).InRealTime();
    }

    internal static RateScreenStarView Build()
    {
        var star = new RateScreenStarView { Picture = new() { KeepsAspect = true } };
        star.Button = UiKit.Button(star, new("star") { star.Picture }).Sized(Size, Size);
        return star;
    }
}
