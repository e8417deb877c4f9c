using System.Runtime.CompilerServices;
using System.Security.Cryptography;

namespace Tolvar.Shared;

/// <summary>The ID of an object placed in a map, also used in references to it.</summary>
public readonly record struct UUID(int A, int B, int C, int D)
{
    [ThreadStatic] static Random? _defaultRandom;

    public static UUID Empty => default;

    public static UUID New() =>
        NewDeterministic(_defaultRandom ??= new Random(RandomNumberGenerator.GetInt32(int.MaxValue)));

    /// <summary>Creates an ID from a random generator. The same seed yields the same IDs, so redoing a copy doesn't change the IDs of the copied objects.</summary>
    public static UUID NewDeterministic(Random random) =>
        new(random.Next(), random.Next(), random.Next(), random.Next());

    public static UUID Read(BinaryReader reader) =>
        new(reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());

    public void Write(BinaryWriter writer)
    {
        writer.Write(A);
        writer.Write(B);
        writer.Write(C);
        writer.Write(D);
    }

    public static bool FromString(string? text, out UUID value)
    {
        bool parsed = Guid.TryParse(text, out Guid guid);
        value = Unsafe.BitCast<Guid, UUID>(guid);
        return parsed;
    }

    public override string ToString() => Unsafe.BitCast<UUID, Guid>(this).ToString();
}
