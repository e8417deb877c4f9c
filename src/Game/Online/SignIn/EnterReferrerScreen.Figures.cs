using Mirevale.Online.Profiles;

namespace Mirevale.Online.SignIn;

/// <summary>Shows the friend's figure shaking hands with the player's.</summary>
public partial class EnterReferrerScreen
{
    const float FigureDistance = 1.4f,   // metres between the figures
        HandHeight = 1.28f;   // metres above the ground

    public UiGroup AccountCanvasGroup;

    SceneObject? _friend;

    void DrawFriend(PlayerModel friend)
    {
        if (!Figure.Exists())
            return;   // the screen was closed before the server responded
        bool hasFriend = friend != _placeholderReferrerPlayer;
        (AccountCanvasGroup.Alpha, AccountCanvasGroup.Interactable) = (hasFriend ? 1 : 0.5f, hasFriend);
        _friend?.Destroy();
        _friend = hasFriend ? CreateFriend(friend) : null;
        Figure.StickmanCameraFitBounds = new(new(-0.95f, 0), new(hasFriend ? FigureDistance + 0.95f : 0.95f, 2.75f));
        Figure.IdleClip = hasFriend ? "greet" : "wave";
        Figure.PlayRunIdleAnimation();
    }

    SceneObject CreateFriend(PlayerModel player)
    {
        SceneObject group = Figure.AddFriend(ProfileScreen.ReadSkin(player.Profile?.FavoriteSkin), FigureDistance, SOrientation.left, "greet");
        var spark = group.Add(new SceneObject("spark", position: new(FigureDistance / 2, HandHeight), scale: new(0.6f)) { new SpriteVisual { Sprite = ValidatedField.GetSprite("spark"), Order = 500 } });
        spark.PunchScale(new(0.6f), 0.5f).InRealTime();
        return group;
    }
}
