using System.Globalization;
using System.Numerics;
using System.Text;
using HarfBuzzSharp;

namespace Engine;

/// <summary>Splits text into runs with the same font, script and direction, and shapes each with HarfBuzz.</summary>
sealed class Shaper
{
    static readonly HarfBuzzSharp.Buffer Run = new();
    static readonly Language Language = new("en");

    /// <summary>Reused for all texts to avoid garbage, because a timer's text has to be shaped again every frame.</summary>
    static readonly List<TextCluster> Clusters = [];
    static readonly List<ShapedGlyph> Glyphs = [];

    readonly string _text;
    readonly TextStyle[] _styles;
    byte[] _levels = [];
    bool _isParagraphRtl;
    int _start, _iconCount;

    public Shaper(string text, bool bold)
    {
        (_text, _styles) = RichText.Parse(text, bold);
        _text = _text.Replace('\t', ' ').Replace('\r', ' ') + "\n" + ShapedText.Ellipsis;
    }

    public ShapedText Shape()
    {
        Clusters.Clear();
        Glyphs.Clear();
        for (int end; _start <= _text.Length; _start = end + 1)
        {
            int newline = _text.IndexOf('\n', _start);
            end = newline < 0 ? _text.Length : newline;
            _levels = new byte[end - _start];
            _isParagraphRtl = BidiLevels.Resolve(_text.AsSpan(_start, end - _start), _levels);
            for (int index = _start; index < end;)
                index = ShapeRun(index, end);
            Clusters.Add(new() { Index = end, Style = GetStyle(end), Level = (byte)(_isParagraphRtl ? 1 : 0), EndsParagraph = true });
        }
        return new([.. Clusters], [.. Glyphs]);
    }

    /// <summary>Shapes a run and returns the start of the next one.</summary>
    int ShapeRun(int start, int paragraphEnd)
    {
        TextStyle style = GetStyle(start);
        if (style.Icon is { } icon)
        {
            AddIcon(start, style, icon);
            return start + 1;
        }

        byte level = _levels[start - _start];
        Script script = Script.Common;
        FontFace? face = null;
        int end = start;
        while (end < paragraphEnd && _levels[end - _start] == level && GetStyle(end).CanShapeWith(style))
        {
            Rune.DecodeFromUtf16(_text.AsSpan(end), out Rune rune, out int length);
            Script own = UnicodeFunctions.Default.GetScript(rune.Value);
            bool fitsAnyScript = own == Script.Common || own == Script.Inherited;
            if (!fitsAnyScript && script != Script.Common && own != script)
                break;
            bool fitsAnyFont = face != null && (Rune.IsWhiteSpace(rune) && !face.IsColored || BidiLevels.ExtendsPrevious(rune));   // spaces between emoji would otherwise be as wide as the emoji
            FontFace runeFace = fitsAnyFont ? face! : Fonts.FindFace(rune, style.Bold, IsEmojiRequested(_text.AsSpan(end + length)));
            if (face != null && runeFace != face)
                break;
            face = runeFace;
            if (!fitsAnyScript)
                script = own;
            end += length;
        }

        Run.ClearContents();
        Run.AddUtf16(_text, start, end - start);
        (Run.Script, Run.Language) = (script, Language);
        Run.Direction = level == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        face!.Shape(Run);
        AddClusters(face, level);
        return end;
    }

    /// <summary>
    /// Returns whether the next character turns the one before it into an emoji, like variation selectors, keycaps and skin tones. Without this check, other
    /// fonts would provide digits, hearts and hands.
    /// </summary>
    static bool IsEmojiRequested(ReadOnlySpan<char> following)
    {
        Rune.DecodeFromUtf16(following, out Rune next, out _);
        return next.Value is 0xFE0F or 0x20E3 or (>= 0x1F3FB and <= 0x1F3FF);
    }

    /// <summary>Adds the glyphs as clusters. HarfBuzz returns glyphs from left to right, but clusters are in text order.</summary>
    void AddClusters(FontFace face, byte level)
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
            AddCluster(face, level, (int)character, infos[own], positions[own]);
            infos = infos[others];
            positions = positions[others];
        }
    }

    void AddCluster(FontFace face, byte level, int index, ReadOnlySpan<GlyphInfo> infos, ReadOnlySpan<GlyphPosition> positions)
    {
        TextStyle style = GetStyle(index);
        int first = Glyphs.Count;
        float width = 0;
        for (int i = 0; i < infos.Length; i++)
        {
            var offset = new Vector2(width + FontFace.ToEms(positions[i].XOffset), FontFace.ToEms(positions[i].YOffset));
            if (face.GetImage(infos[i].Codepoint) is { } letter)
                Glyphs.Add(new(letter, offset));
            width += FontFace.ToEms(positions[i].XAdvance);
        }
        Clusters.Add(new()
        {
            Index = index - _iconCount,
            Style = style,
            Width = width * style.Size,
            Glyphs = first..Glyphs.Count,
            Level = level,
            IsParagraphRtl = _isParagraphRtl,
            IsSpace = IsSpace(_text[index]),
            CanStartLine = CanBreakBefore(index),
        });
    }

    void AddIcon(int index, TextStyle style, Sprite icon)
    {
        var shape = new IconImage(icon);
        Glyphs.Add(new(shape, default));
        _iconCount++;
        Clusters.Add(new()
        {
            Index = -1,
            Style = style,
            Width = shape.Bounds.High.X * style.Size,
            Glyphs = (Glyphs.Count - 1)..Glyphs.Count,
            Level = _levels[index - _start],
            IsParagraphRtl = _isParagraphRtl,
            CanStartLine = CanBreakBefore(index),
        });
    }

    TextStyle GetStyle(int index)
    {
        int i = _styles.Length - 1;
        while (_styles[i].From > index)
            i--;
        return _styles[i];
    }

    /// <summary>Returns whether a line can break here: after spaces, after hyphens within words, and between Chinese or Japanese characters, but not before their punctuation.</summary>
    bool CanBreakBefore(int index)
    {
        if (index == _start)
            return false;
        char previous = _text[index - 1], next = _text[index];
        if (IsSpace(previous))
            return true;
        if (previous is '-' or '‐' or '–' or '—')
            return char.IsLetter(next) && index - 1 > _start && char.IsLetterOrDigit(_text[index - 2]);
        return (IsIdeograph(previous) || IsIdeograph(next)) && !IsOpening(previous) && !IsClosing(next);
    }

    static bool IsSpace(char c) => c == '\u200B' || char.IsWhiteSpace(c) && c is not ('\u00A0' or '\u202F');
    static bool IsIdeograph(char c) =>
        c is >= '\u3000' and <= '\u30FF' or >= '\u3400' and <= '\u9FFF' or >= '\uD840' and <= '\uD87F' or >= '\uF900' and <= '\uFAFF';
    static bool IsOpening(char c) => char.GetUnicodeCategory(c) is UnicodeCategory.OpenPunctuation or UnicodeCategory.InitialQuotePunctuation;

    static bool IsClosing(char c) => char.GetUnicodeCategory(c)
        is UnicodeCategory.ClosePunctuation or UnicodeCategory.FinalQuotePunctuation or UnicodeCategory.OtherPunctuation or UnicodeCategory.ModifierLetter;
}
