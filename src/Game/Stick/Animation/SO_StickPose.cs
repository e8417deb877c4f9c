namespace Mirevale.Stick.Animation;

/// <summary>A named pose, e.g. for figures in player-made maps.</summary>
public class SO_StickPose : DataAsset
{
    public StickPose Pose = new();
    public bool IsHidden;   // not offered in the map editor
    public Sprite? Icon;

    public string LKey => $"StickPose.Name.{Name}";

    [GeneratedTextKeys("StickPose.Name.")]
    static IEnumerable<string> Names => Assets.All<SO_StickPose>("StickPoses").Select(static pose => pose.Name);
}
