using System.Runtime.CompilerServices;

namespace Engine.Tests;

/// <summary>Compares rendered images with reference images checked by eye.</summary>
static class ReferenceImage
{
    const double MaxMismatchRatio = 0.01;   // of all pixels, because edges look different with other drivers and fonts
    const int MaxChannelDifference = 32;   // out of 255

    /// <summary>Fails unless the image matches the PNG file next to the test. A new or different image is saved there for review.</summary>
    public static void AssertMatches(string name, Texture picture, [CallerFilePath] string testPath = "")
    {
        string path = Path.Combine(Path.GetDirectoryName(testPath)!, name + ".png"), actualPath = Path.ChangeExtension(path, ".now.png");
        File.Delete(actualPath);
        bool isNew = !File.Exists(path);
        if (!isNew && GetMismatchRatio(Texture.Decode(File.ReadAllBytes(path))!, picture) <= MaxMismatchRatio)
            return;
        File.WriteAllBytes(isNew ? path : actualPath, picture.EncodePng());
        Assert.Fail(isNew ? $"{path} is new: look at it." : $"{actualPath} differs from what is stored: look at both, and keep one.");
    }

    static double GetMismatchRatio(Texture a, Texture b) => (a.Width, a.Height) != (b.Width, b.Height) ? 1 : a.Pixels.Zip(b.Pixels).Count(pair => !IsSimilar(pair.First, pair.Second)) / (double)a.Pixels.Length;

    static bool IsSimilar(uint a, uint b)
    {
        for (int shift = 0; shift < 32; shift += 8)
            if (Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255)) > MaxChannelDifference)
                return false;
        return true;
    }
}
