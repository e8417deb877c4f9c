namespace Mirevale.Unused.Widgets;

/// <summary>Asks the player once to rate the game with up to five stars. If they give all five, opens the game's page.</summary>
public class RateDialog : Component
{
    const float StarInterval = 0.05f,   // seconds (real time) between two stars
        ThanksDelay = 0.5f;   // seconds (real time) until the player is thanked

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

    /// <summary>Rates the game when the player clicks a star. The first star has the ID 0.</summary>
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
                this.WaitRealtime(() => LightUp(star), index * StarInterval);
        this.WaitRealtime(ShowThanks, ThanksDelay);
        if (starID == stars.Length - 1)
            Game.OpenURL(Game.Inst.Platform.AppURL);
    }

    [SceneCall]
    public void ThanksOKButtonClick() => Activate(false);

    void LightUp(Image star)
    {
        star.Color = enabledColor;
        UIUtils.instance.StartAnimation(star.Object, StarInterval, UIUtils.ButtonClickTweenConfig(Vector2.One));
    }

    void ShowThanks()
    {
        UIAlpha.Lerp(starsGroup, visible: false);
        UIAlpha.Lerp(thanksGroup, visible: true);
    }
}
