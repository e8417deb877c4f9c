using Mirevale.Economy.Products;
using Mirevale.Stick.Skins;

namespace Mirevale.Services.Ads.Films;

/// <summary>A flight that was recorded in the game, and is played again with another star. Its places lie beside it in a file of its name, which 'do ads.record Boxes' writes.</summary>
public class AdFilm : DataAsset, IValidatable
{
    internal const string Folder = "Ads";

    /// <summary>Pictures a second.</summary>
    internal const int FrameRate = 25;

    /// <summary>Of the head, both arms, both legs and the trunk.</summary>
    internal const int LimbCount = 14;

    /// <summary>Parts of a metre and of a degree in which places are written.</summary>
    const float PositionScale = 256, AngleScale = 90;
    const int ValuesPerPose = 3;

    /// <summary>In real seconds: how far around a moment the camera looks, so that it glides.</summary>
    const float CameraSmoothingTime = 0.4f;

    /// <summary>What he says about it.</summary>
    public string Line;

    /// <summary>Seconds from its beginning, where it stops at last.</summary>
    public float Best;

    /// <summary>What stands around.</summary>
    public List<AdProp> Things = [];

    /// <summary>In their order.</summary>
    public List<AdSoundCue> Moments = [];

    /// <summary>Those that are held as they were at the recording; none if an outfit is the star.</summary>
    public List<string> Weapons = [];

    /// <summary>Where the camera stays; else it goes along with him.</summary>
    public Vector2? View;

    AdPose[][] _frames;
    Vector2[] _cameraPositions;

    internal float Length => (_frames.Length - 1f) / FrameRate;

    internal bool CanFeature(ProductInfo product) => Weapons.Count == 0 ? product is SkinInfo : product is WeaponInfo && Weapons.Contains(product.Name);

    /// <summary>Between two pictures all glides, but for what is gone.</summary>
    internal void Sample(float seconds, Action<int, AdPose> applyPose)
    {
        (AdPose[] previous, AdPose[] next, float fraction) = GetSurroundingFrames(_frames, seconds);
        for (int i = 0; i < previous.Length; i++)
            applyPose(i, AdPose.Lerp(previous[i], next[i], fraction));
    }

    /// <summary>Where the camera looks.</summary>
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
        _cameraPositions = [.. _frames.Select((_, i) => View ?? GetSmoothedChestPosition(i))];
    }

    IEnumerable<string> IValidatable.Validate()
    {
        if (_frames.Length == 0 || Best > Length)
            yield return "Its recording is missing, or too short.";
    }

    Vector2 GetSmoothedChestPosition(int frame)
    {
        const int radius = (int)(CameraSmoothingTime * FrameRate);
        int chest = SUtils.GetLimb("spine1");
        return Enumerable.Range(frame - radius, 2 * radius + 1).Aggregate(default(Vector2), (sum, i) => sum + _frames[Math.Clamp(i, 0, _frames.Length - 1)][chest].Position) / (2 * radius + 1);
    }

    static (T Last, T Next, float Share) GetSurroundingFrames<T>(T[] frames, float seconds)
    {
        float frame = Math.Clamp(seconds * FrameRate, 0, frames.Length - 1);
        return (frames[(int)frame], frames[Math.Min((int)frame + 1, frames.Length - 1)], frame % 1);
    }
}
