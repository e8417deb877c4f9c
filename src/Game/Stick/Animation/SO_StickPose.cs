namespace Mirevale.Stick.Animation;

public class SO_StickPose : DataAsset
{
    /// <summary>Not offered to choose from.</summary>
    public bool IsHidden;
    public Sprite? Icon;
}
