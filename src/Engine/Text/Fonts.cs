using System.Text;

namespace Engine;

/// <summary>The system fonts, in the order they are searched for a character.</summary>
static class Fonts
{
    static readonly (string Regular, string Bold)[] Names =
    [
        ("NotoSans-Regular.ttf", "NotoSans-Bold.ttf"),
        ("NotoSansArabic-Regular.ttf", "NotoSansArabic-Bold.ttf"),
        ("NotoSansHebrew-Regular.ttf", "NotoSansHebrew-Bold.ttf"),
        ("NotoSansDevanagari-Regular.ttf", "NotoSansDevanagari-Bold.ttf"),
        ("NotoSansThai-Regular.ttf", "NotoSansThai-Bold.ttf"),
        ("NotoSansCJK-Regular.ttc", "NotoSansCJK-Bold.ttc"),
        ("segoeui.ttf", "segoeuib.ttf"),            // this and the next six come with Windows
        ("Nirmala.ttf", "NirmalaB.ttf"),
        ("Nirmala.ttc", "Nirmala.ttc"),
        ("LeelawUI.ttf", "LeelaUIb.ttf"),
        ("msyh.ttc", "msyhbd.ttc"),
        ("YuGothR.ttc", "YuGothB.ttc"),
        ("malgun.ttf", "malgunbd.ttf"),
        ("Arial Unicode.ttf", "Arial Bold.ttf"),    // comes with macOS
    ];

    static readonly string[] Folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/Library/Fonts", "/System/Library/Fonts",
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
    ];

    static readonly Dictionary<string, string> FontFiles = FindFiles();
    static readonly Lazy<FontFace>[] Regular = Open(Names.Select(n => n.Regular)), Bold = Open(Names.Select(n => n.Bold));

    /// <summary>Used for characters no other font has, and for those meant to be shown as emoji.</summary>
    static readonly Lazy<FontFace>[] Emoji = Open(["NotoColorEmoji.ttf", "seguiemj.ttf", "Apple Color Emoji.ttc"], isColored: true);

    public static FontFace GetDefault(bool bold) => (bold ? Bold : Regular)[0].Value;

    public static FontFace FindFace(Rune rune, bool bold, bool prefersEmoji) =>
        (prefersEmoji ? Find(rune, Emoji) : null) ?? Find(rune, bold ? Bold : Regular) ?? Find(rune, Emoji) ?? GetDefault(bold);

    /// <summary>Loads the default fonts before they are first needed. Works on any thread.</summary>
    public static void PreloadDefault()
    {
        foreach (Lazy<FontFace> face in Bold.Take(1).Concat(Regular.Take(1)))
            _ = face.Value.Typeface;
    }

    [AtStart]
    static void Begin()
    {
        if (Regular.Length == 0 || Bold.Length == 0)
            throw App.ExitWithMessage("No font was found. Please install Noto Sans; on Debian and Ubuntu: sudo apt-get install fonts-noto-core fonts-noto-cjk");
        foreach (Lazy<FontFace> face in Regular.Concat(Bold).Concat(Emoji))
            if (face.IsValueCreated)
                face.Value.ClearImages();
    }

    static Dictionary<string, string> FindFiles()
    {
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true };
        foreach (string folder in Folders.Where(Directory.Exists))
            foreach (string file in Directory.EnumerateFiles(folder, "*.tt?", options))
                found.TryAdd(Path.GetFileName(file), file);
        return found;
    }

    static FontFace? Find(Rune rune, Lazy<FontFace>[] faces)
    {
        foreach (Lazy<FontFace> face in faces)
            if (face.Value.HasGlyph(rune))
                return face.Value;
        return null;
    }

    static Lazy<FontFace>[] Open(IEnumerable<string> names, bool isColored = false) =>
        [.. names.Where(FontFiles.ContainsKey).Select(n => new Lazy<FontFace>(() => new(FontFiles[n], isColored)))];
}
