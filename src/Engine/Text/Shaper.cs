using System.Globalization;
using System.Numerics;
using System.Text;
using HarfBuzzSharp;

namespace Engine;

/// <summary>Cuts a text into runs of one font, script and direction, and has HarfBuzz find the glyphs of each.</summary>
sealed class Shaper
{
    static readonly HarfBuzzSharp.Buffer Run = new();
    static readonly Language Language = new("en");

    /// <summary>Shared by all, since a timer has a new text shaped in every frame.</summary>
    static readonly List<Cell> FoundCells = [];
    static readonly List<ShapedGlyph> FoundGlyphs = [];

    readonly string _text;
    readonly TextStyle[] _styles;
    byte[] _levels = [];
    bool _isLeftwards;
    int _start, _icons;

    public Shaper(string text, bool bold)
    {
        (_text, _styles) = RichText.Read(text, bold);
        _text = _text.Replace('\t', ' ').Replace('\r', ' ') + "\n" + ShapedText.Dots;
    }

    public ShapedText Shape()
    {
        FoundCells.Clear();
        FoundGlyphs.Clear();
        for (int end; _start <= _text.Length; _start = end + 1)
        {
            int found = _text.IndexOf('\n', _start);
            end = found < 0 ? _text.Length : found;
            _levels = new byte[end - _start];
            _isLeftwards = Directions.Find(_text.AsSpan(_start, end - _start), _levels);
            for (int at = _start; at < end;)
                at = ShapeRun(at, end);
            FoundCells.Add(new() { Index = end, Style = StyleAt(end), Level = (byte)(_isLeftwards ? 1 : 0), EndsParagraph = true });
        }
        return new([.. FoundCells], [.. FoundGlyphs]);
    }

    /// <summary>Gives where the next run begins.</summary>
    int ShapeRun(int from, int paragraphEnd)
    {
        TextStyle style = StyleAt(from);
        if (style.Icon is { } icon)
        {
            AddIcon(from, style, icon);
            return from + 1;
        }

        byte level = _levels[from - _start];
        Script script = Script.Common;
        FontFace? face = null;
        int end = from;
        while (end < paragraphEnd && _levels[end - _start] == level && StyleAt(end).Joins(style))
        {
            Rune.DecodeFromUtf16(_text.AsSpan(end), out Rune rune, out int length);
            Script own = UnicodeFunctions.Default.GetScript(rune.Value);
            bool fitsAnyScript = own == Script.Common || own == Script.Inherited;
            if (!fitsAnyScript && script != Script.Common && own != script)
                break;
            bool fitsAnyFont = face != null && (Rune.IsWhiteSpace(rune) && !face.IsColored || Directions.IsAttached(rune));   // blanks between pictures would be as wide as these
            FontFace wanted = fitsAnyFont ? face! : Fonts.For(rune, style.Bold, AskForPicture(_text.AsSpan(end + length)));
            if (face != null && wanted != face)
                break;
            face = wanted;
            if (!fitsAnyScript)
                script = own;
            end += length;
        }

        Run.ClearContents();
        Run.AddUtf16(_text, from, end - from);
        (Run.Script, Run.Language) = (script, Language);
        Run.Direction = level == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        face!.Shape(Run);
        AddCells(face, level);
        return end;
    }

    /// <summary>Letters, too, have digits, hearts and hands, but what follows may make a little picture of them: the mark for it, a box around them, the colour of a skin.</summary>
    static bool AskForPicture(ReadOnlySpan<char> following)
    {
        Rune.DecodeFromUtf16(following, out Rune next, out _);
        return next.Value is 0xFE0F or 0x20E3 or (>= 0x1F3FB and <= 0x1F3FF);
    }

    /// <summary>HarfBuzz gives the glyphs from left to right; cells follow the text.</summary>
    void AddCells(FontFace face, byte level)
    {
        ReadOnlySpan<GlyphInfo> infos = Run.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = Run.GetGlyphPositionSpan();
        while (!infos.IsEmpty)
        {
            uint character = infos[level == 1 ? ^1 : 0].Cluster;
            int count = 1;
            while (count < infos.Length && infos[level == 1 ? ^(count + 1) : count].Cluster == character)
                count++;
            Range own = level == 1 ? ^count.. : ..count, others = level == 1 ? ..^count : count..;
            AddCell(face, level, (int)character, infos[own], positions[own]);
            infos = infos[others];
            positions = positions[others];
        }
    }

    void AddCell(FontFace face, byte level, int at, ReadOnlySpan<GlyphInfo> infos, ReadOnlySpan<GlyphPosition> positions)
    {
        TextStyle style = StyleAt(at);
        int first = FoundGlyphs.Count;
        float width = 0;
        for (int i = 0; i < infos.Length; i++)
        {
            var offset = new Vector2(width + FontFace.Ems(positions[i].XOffset), FontFace.Ems(positions[i].YOffset));
            if (face.Letter(infos[i].Codepoint) is { } letter)
                FoundGlyphs.Add(new(letter, offset));
            width += FontFace.Ems(positions[i].XAdvance);
        }
        FoundCells.Add(new()
        {
            Index = at - _icons,
            Style = style,
            Width = width * style.Size,
            Glyphs = first..FoundGlyphs.Count,
            Level = level,
            IsLeftwards = _isLeftwards,
            IsSpace = IsSpace(_text[at]),
            MayBegin = MayBreakBefore(at),
        });
    }

    void AddIcon(int at, TextStyle style, Sprite icon)
    {
        var shape = new IconShape(icon);
        FoundGlyphs.Add(new(shape, default));
        _icons++;
        FoundCells.Add(new()
        {
            Index = -1,
            Style = style,
            Width = shape.Bounds.High.X * style.Size,
            Glyphs = (FoundGlyphs.Count - 1)..FoundGlyphs.Count,
            Level = _levels[at - _start],
            IsLeftwards = _isLeftwards,
            MayBegin = MayBreakBefore(at),
        });
    }

    TextStyle StyleAt(int at)
    {
        int i = _styles.Length - 1;
        while (_styles[i].From > at)
            i--;
        return _styles[i];
    }

    /// <summary>Lines break after spaces, within words at hyphens, and between the characters of Chinese and Japanese, but not before their full stops.</summary>
    bool MayBreakBefore(int at)
    {
        if (at == _start)
            return false;
        char before = _text[at - 1], next = _text[at];
        if (IsSpace(before))
            return true;
        if (before is '-' or '‐' or '–' or '—')
            return char.IsLetter(next) && at - 1 > _start && char.IsLetterOrDigit(_text[at - 2]);
        return (IsIdeograph(before) || IsIdeograph(next)) && !Opens(before) && !Closes(next);
    }

    static bool IsSpace(char c) => c == '\u200B' || char.IsWhiteSpace(c) && c is not ('\u00A0' or '\u202F');
    static bool IsIdeograph(char c) =>
        c is >= '\u3000' and <= '\u30FF' or >= '\u3400' and <= '\u9FFF' or >= '\uD840' and <= '\uD87F' or >= '\uF900' and <= '\uFAFF';
    static bool Opens(char c) => char.GetUnicodeCategory(c) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;

    static bool Closes(char c) => char.GetUnicodeCategory(c)
        is UnicodeCategory.ClosePunctuation or UnicodeCategory.FinalQuotePunctuation or UnicodeCategory.OtherPunctuation or UnicodeCategory.ModifierLetter;
}
