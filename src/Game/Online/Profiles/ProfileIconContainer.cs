namespace Mirevale.Online.Profiles;

public class ProfileIconContainer : Component
{
    public Image BackgroundIcon;
    public Image Icon;
    public Image Frame;

    /// <param name="offset">The distance between the icon and its frame.</param>
    public void SetIconOffset(float offset)
    {
        UiRect rect = Icon.Get<UiRect>()!;
        (rect.OffsetLow, rect.OffsetHigh) = (new(offset), new(-offset));
    }
}
