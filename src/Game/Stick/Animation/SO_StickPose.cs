namespace Mirevale.Stick.Animation;

/// <summary>A pose with a name, which figures in player-made maps can take.</summary>
public class SO_StickPose : DataAsset
{
    public StickPose Pose = new();

    /// <summary>Not offered to choose from.</summary>
    public bool IsHidden;
    public Sprite? Icon;

    public string LKey => $"StickPose.Name.{Name}";

    [GeneratedTextKeys("StickPose.Name.")]
    static IEnumerable<string> Names => Assets.All<SO_StickPose>("StickPoses").Select(static pose => pose.Name);
}
