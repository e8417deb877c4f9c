namespace Mirevale.Online.Profiles;

/// <summary>What is seen of a face.</summary>
public class ProfileIconContainer : Component
{
    public Image BackgroundIcon;
    public Image Icon;
    public Image Frame;

    /// <param name="offset">How far it stays inside its frame.</param>
    public void SetIconOffset(float offset)
    {
        UiRect place = Icon.Get<UiRect>()!;
        (place.OffsetLow, place.OffsetHigh) = (new(offset), new(-offset));
    }
}
