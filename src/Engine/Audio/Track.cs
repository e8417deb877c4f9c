namespace Engine;

/// <summary>One instrument's part in a tune.</summary>
sealed class Track
{
    const string Rest = ".", Hold = "-", SameBar = "%";
    const char BarEnd = '|', Accent = '!', Soft = ',';
    const float AccentGain = 1.4f, SoftGain = 0.5f;

    public string Instrument = "";
    public float Gain = 1;

    /// <summary>The number of beats from one symbol to the next.</summary>
    public float Step = 1;

    /// <summary>
    /// Symbols separated by spaces. "F#4" is a note, "D4+A4" is two at once, and "x" plays the instrument at its own pitch. A trailing "!" makes it
    /// louder, "," softer. "-" holds the last note, and "." is a rest. "|" or the end of a line ends a bar, and "%" repeats the previous bar.
    /// </summary>
    public string[] Notes = [];

    /// <summary>The length in beats.</summary>
    public float Length => Symbols.Length * Step;

    string[] Symbols => field ??= ParseNotes();

    /// <summary>Returns all notes before a beat of the tune, with their start and how long each is held, in beats.</summary>
    public IEnumerable<(float At, float Held, string Note, float Gain)> GetNotes(float beats)
    {
        for (int i = 0; i * Step < beats; i++)
        {
            string symbol = Symbols[i % Symbols.Length];
            if (symbol is Rest or Hold)
                continue;
            int held = 0;
            while (Symbols[(i + held + 1) % Symbols.Length] == Hold)
                held++;
            float gain = symbol[^1] == Accent ? AccentGain : symbol[^1] == Soft ? SoftGain : 1;
            foreach (string note in symbol.TrimEnd(Accent, Soft).Split('+'))
                yield return (i * Step, held * Step, note, gain * Gain);
        }
    }

    string[] ParseNotes()
    {
        var symbols = new List<string>();
        string[] previousBar = [];
        foreach (string barText in string.Join(BarEnd, Notes).Split(BarEnd, StringSplitOptions.RemoveEmptyEntries))
        {
            string[] bar = barText.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            symbols.AddRange(previousBar = bar is [SameBar] ? previousBar : bar);
        }
        return [.. symbols];
    }

    /// <summary>Returns a note's frequency in Hz, or 1 for "x".</summary>
    public static float GetFrequency(string note)
    {
        if (note == "x")
            return 1;
        int letter = "C.D.EF.G.A.B".IndexOf(note[0]), sharp = note.Contains('#') ? 1 : note.Contains('b') ? -1 : 0;
        if (letter < 0 || note[0] == '.' || !char.IsDigit(note[^1]))
            throw new FormatException($"'{note}' isn't a note. Notes look like D4, F#4 or Bb4.");
        return 440 * MathF.Pow(2, (letter + sharp - 9) / 12f + note[^1] - '4');
    }
}
