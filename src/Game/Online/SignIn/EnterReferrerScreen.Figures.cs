using Mirevale.Online.Profiles;

namespace Mirevale.Online.SignIn;

/// <summary>The friend comes in his own clothes, and the two shake hands.</summary>
public partial class EnterReferrerScreen
{
    /// <summary>In metres: how far apart they stand, and how high their hands meet.</summary>
    const float FigureDistance = 1.4f, HandHeight = 1.28f;

    public UiGroup AccountCanvasGroup;

    SceneObject? _friend;

    void DrawFriend(PlayerModel friend)
    {
        if (!Figure.Exists())
            return;   // the answer came after he had closed the screen
        bool isKnown = friend != _placeholderReferrerPlayer;
        (AccountCanvasGroup.Alpha, AccountCanvasGroup.Interactable) = (isKnown ? 1 : 0.5f, isKnown);
        _friend?.Destroy();
        _friend = isKnown ? CreateFriend(friend) : null;
        Figure.StickmanCameraFitBounds = new(new(-0.95f, 0), new(isKnown ? FigureDistance + 0.95f : 0.95f, 2.75f));
        Figure.IdleClip = isKnown ? "greet" : "wave";
        Figure.PlayRunIdleAnimation();
    }

    SceneObject CreateFriend(PlayerModel player)
    {
        SceneObject group = Figure.AddFriend(ProfileScreen.ReadSkin(player.Profile?.FavoriteSkin), FigureDistance, SOrientation.left, "greet");
        var spark = group.Add(new SceneObject("spark", at: new(FigureDistance / 2, HandHeight), scale: new(0.6f)) { new SpriteVisual { Sprite = ValidatedField.GetSprite("spark"), Order = 500 } });
        spark.PunchScale(new(0.6f), 0.5f).InRealTime();
        return group;
    }
}
