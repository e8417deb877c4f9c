using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>Compares pictures with those that a person has looked at.</summary>
static class StoredPicture
{
    /// <summary>Other drivers and fonts round edges otherwise: so many pixels may differ, each channel by so much.</summary>
    const double MostOther = 0.01;
    const int Near = 32;

    /// <summary>The picture lies beside the test. A missing one is stored, a different one is laid beside it; both fail.</summary>
    public static void Check(string name, Texture picture, [CallerFilePath] string test = "")
    {
        string path = Path.Combine(Path.GetDirectoryName(test)!, name + ".png"), now = Path.ChangeExtension(path, ".now.png");
        File.Delete(now);
        bool isNew = !File.Exists(path);
        if (!isNew && Share(Texture.Decode(File.ReadAllBytes(path))!, picture) <= MostOther)
            return;
        File.WriteAllBytes(isNew ? path : now, picture.EncodePng());
        Assert.Fail(isNew ? $"{path} is new: look at it." : $"{now} differs from what is stored: look at both, and keep one.");
    }

    static double Share(Texture a, Texture b) => (a.Width, a.Height) != (b.Width, b.Height) ? 1 : a.Pixels.Zip(b.Pixels).Count(p => !IsNear(p.First, p.Second)) / (double)a.Pixels.Length;

    static bool IsNear(uint a, uint b)
    {
        for (int shift = 0; shift < 32; shift += 8)
            if (Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255)) > Near)
                return false;
        return true;
    }
}
