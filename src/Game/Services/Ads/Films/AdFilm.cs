using Mirevale.Economy.Products;
using Mirevale.Stick.Skins;

namespace Mirevale.Services.Ads.Films;

/// <summary>A recorded flight of a ragdoll, replayed with a different product each time. Its poses are in a binary file of the same name, created by a command such as 'do ads.record Boxes content/Ads'.</summary>
public class AdFilm : DataAsset, IValidatable
{
    internal const string Folder = "Ads";
    internal const int FrameRate = 25;
    internal const int LimbCount = 14;   // head, arms, legs and torso

    const float PositionScale = 256, AngleScale = 90;   // units per metre and per degree in the file
    const int ValuesPerPose = 3;
    const float CameraSmoothingTime = 0.4f;   // seconds before and after each frame; the camera's position is averaged over this time

    public string SloganKey;
    public float BestMomentTime;   // seconds from the start; the ad rewinds to this moment to show the product
    public List<AdProp> Props = [];
    public List<AdSoundCue> SoundCues = [];   // in chronological order

    /// <summary>The weapons that fit into the figure's hands in this recording. Empty if the ad is for outfits.</summary>
    public List<string> Weapons = [];

    /// <summary>The position of a fixed camera, or null to follow the figure.</summary>
    public Vector2? FixedCameraPosition;

    AdPose[][] _frames;
    Vector2[] _cameraPositions;

    internal float Length => (_frames.Length - 1f) / FrameRate;

    internal bool CanFeature(ProductInfo product) => Weapons.Count == 0 ? product is SkinInfo : product is WeaponInfo && Weapons.Contains(product.Name);

    /// <summary>Applies the poses at the given time, interpolated between two frames.</summary>
    internal void ApplyPoses(float seconds, Action<int, AdPose> applyPose)
    {
        (AdPose[] previous, AdPose[] next, float fraction) = GetSurroundingFrames(_frames, seconds);
        for (int i = 0; i < previous.Length; i++)
            applyPose(i, AdPose.Lerp(previous[i], next[i], fraction));
    }

    internal Vector2 GetCameraPosition(float seconds)
    {
        (Vector2 previous, Vector2 next, float fraction) = GetSurroundingFrames(_cameraPositions, seconds);
        return Vector2.Lerp(previous, next, fraction);
    }

    internal static byte[] Serialize(IReadOnlyList<AdPose[]> frames)
    {
        var numbers = new List<short> { (short)frames[0].Length };
        foreach (AdPose pose in frames.SelectMany(static frame => frame))
            numbers.AddRange([(short)(pose.Position.X * PositionScale), (short)(pose.Position.Y * PositionScale), (short)(MathF.IEEERemainder(pose.Angle, 360) * AngleScale)]);
        return [.. numbers.SelectMany(BitConverter.GetBytes)];
    }

    protected override void OnLoaded()
    {
        byte[] bytes = Assets.Get<BytesAsset>($"{Folder}/{Name}")?.Bytes ?? [0, 0];
        short[] numbers = [.. bytes.Chunk(sizeof(short)).Select(static pair => BitConverter.ToInt16(pair))];
        _frames =
        [
            .. numbers.Skip(1).Chunk(ValuesPerPose).Select(static number => new AdPose(new(number[0] / PositionScale, number[1] / PositionScale), number[2] / AngleScale)).Chunk(Math.Max(1, (int)numbers.FirstOrDefault())),
        ];
        _cameraPositions = [.. _frames.Select((_, i) => FixedCameraPosition ?? GetSmoothedChestPosition(i))];
    }

    IEnumerable<string> IValidatable.Validate()
    {
        if (_frames.Length == 0 || BestMomentTime > Length)
            yield return "The recording is missing or too short.";
    }

    Vector2 GetSmoothedChestPosition(int frame)
    {
        const int radius = (int)(CameraSmoothingTime * FrameRate);
        int chest = SUtils.GetLimb("spine1");
        return Enumerable.Range(frame - radius, 2 * radius + 1).Aggregate(default(Vector2), (sum, i) => sum + _frames[Math.Clamp(i, 0, _frames.Length - 1)][chest].Position) / (2 * radius + 1);
    }

    static (T Previous, T Next, float Fraction) GetSurroundingFrames<T>(T[] frames, float seconds)
    {
        float frame = Math.Clamp(seconds * FrameRate, 0, frames.Length - 1);
        return (frames[(int)frame], frames[Math.Min((int)frame + 1, frames.Length - 1)], frame % 1);
    }
}
