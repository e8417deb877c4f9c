using Mirevale.Economy.Products;
using Mirevale.Stick.Skins;

namespace Mirevale.Services.Ads.Films;

/// <summary>A flight that was recorded in the game, and is played again with another star. Its places lie beside it in a file of its name, which 'do ads.record Boxes' writes.</summary>
public class AdFilm : DataAsset, IValidatable
{
    internal const string Folder = "Ads";

    /// <summary>Pictures a second.</summary>
    internal const int Rate = 25;

    /// <summary>Of the head, both arms, both legs and the trunk.</summary>
    internal const int Limbs = 14;

    /// <summary>Parts of a metre and of a degree in which places are written.</summary>
    const float Fine = 256, FineAngle = 90;
    const int NumbersInPlace = 3;

    /// <summary>In real seconds: how far around a moment the camera looks, so that it glides.</summary>
    const float Calm = 0.4f;

    /// <summary>What he says about it.</summary>
    public string Line;

    /// <summary>Seconds from its beginning, where it stops at last.</summary>
    public float Best;

    /// <summary>What stands around.</summary>
    public List<AdThing> Things = [];

    /// <summary>In their order.</summary>
    public List<AdMoment> Moments = [];

    /// <summary>Those that are held as they were at the recording; none if an outfit is the star.</summary>
    public List<string> Weapons = [];

    /// <summary>Where the camera stays; else it goes along with him.</summary>
    public Vector2? View;

    AdPlace[][] _pictures;
    Vector2[] _views;

    internal float Length => (_pictures.Length - 1f) / Rate;

    internal bool CanStar(ProductInfo product) => Weapons.Count == 0 ? product is SkinInfo : product is WeaponInfo && Weapons.Contains(product.Name);

    /// <summary>Between two pictures all glides, but for what is gone.</summary>
    internal void Show(float seconds, Action<int, AdPlace> put)
    {
        (AdPlace[] last, AdPlace[] next, float share) = Around(_pictures, seconds);
        for (int i = 0; i < last.Length; i++)
            put(i, AdPlace.Between(last[i], next[i], share));
    }

    /// <summary>Where the camera looks.</summary>
    internal Vector2 ViewAt(float seconds)
    {
        (Vector2 last, Vector2 next, float share) = Around(_views, seconds);
        return Vector2.Lerp(last, next, share);
    }

    internal static byte[] Write(IReadOnlyList<AdPlace[]> pictures)
    {
        var numbers = new List<short> { (short)pictures[0].Length };
        foreach (AdPlace place in pictures.SelectMany(static picture => picture))
            numbers.AddRange([(short)(place.At.X * Fine), (short)(place.At.Y * Fine), (short)(MathF.IEEERemainder(place.Angle, 360) * FineAngle)]);
        return [.. numbers.SelectMany(BitConverter.GetBytes)];
    }

    protected override void OnLoaded()
    {
        byte[] bytes = Assets.Get<BytesAsset>($"{Folder}/{Name}")?.Bytes ?? [0, 0];
        short[] numbers = [.. bytes.Chunk(sizeof(short)).Select(static pair => BitConverter.ToInt16(pair))];
        _pictures =
        [
            .. numbers.Skip(1).Chunk(NumbersInPlace).Select(static number => new AdPlace(new(number[0] / Fine, number[1] / Fine), number[2] / FineAngle)).Chunk(Math.Max(1, (int)numbers.FirstOrDefault())),
        ];
        _views = [.. _pictures.Select((_, i) => View ?? Middle(i))];
    }

    IEnumerable<string> IValidatable.Validate()
    {
        if (_pictures.Length == 0 || Best > Length)
            yield return "Its recording is missing, or too short.";
    }

    Vector2 Middle(int picture)
    {
        const int reach = (int)(Calm * Rate);
        int chest = SUtils.GetLimb("spine1");
        return Enumerable.Range(picture - reach, 2 * reach + 1).Aggregate(default(Vector2), (sum, i) => sum + _pictures[Math.Clamp(i, 0, _pictures.Length - 1)][chest].At) / (2 * reach + 1);
    }

    static (T Last, T Next, float Share) Around<T>(T[] all, float seconds)
    {
        float at = Math.Clamp(seconds * Rate, 0, all.Length - 1);
        return (all[(int)at], all[Math.Min((int)at + 1, all.Length - 1)], at % 1);
    }
}
