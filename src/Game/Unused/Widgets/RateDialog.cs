namespace Mirevale.Unused.Widgets;

/// <summary>Asks once for one to five stars, and says thanks. Whoever gives all of them is led to the game's page.</summary>
public class RateDialog : Component
{
    /// <summary>Real seconds.</summary>
    const float StarPause = 0.05f, TimeToThanks = 0.5f;

    public SceneObject root, appearAnimationRoot, starsGroup, thanksGroup;
    public Image[] stars = [];
    public Color disabledColor, enabledColor;

    bool _rated;

    [SceneCall]
    public void Activate(bool shown)
    {
        UIAlpha.Lerp(root, shown);
        if (shown)
            UIUtils.instance.StartDefaultAppearAnimation(appearAnimationRoot, Vector2.Zero, Vector2.One);
    }

    /// <summary>The first star is 0.</summary>
    [SceneCall]
    public void HandleStarClick(int starID)
    {
        if (_rated)
            return;
        _rated = true;
        foreach ((int index, Image star) in stars.Index())
            if (index > starID)
                star.Color = disabledColor;
            else
                this.WaitRealtime(() => Light(star), index * StarPause);
        this.WaitRealtime(SayThanks, TimeToThanks);
        if (starID == stars.Length - 1)
            Game.OpenURL(Game.Inst.Platform.AppURL);
    }

    [SceneCall]
    public void ThanksOKButtonClick() => Activate(false);

    void Light(Image star)
    {
        star.Color = enabledColor;
        UIUtils.instance.StartAnimation(star.Object, StarPause, UIUtils.ButtonClickTweenConfig(Vector2.One));
    }

    void SayThanks()
    {
        UIAlpha.Lerp(starsGroup, visible: false);
        UIAlpha.Lerp(thanksGroup, visible: true);
    }
}
