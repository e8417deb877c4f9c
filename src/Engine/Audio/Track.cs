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

    /// <summary>In beats.</summary>
    public float Length => Symbols.Length * Step;

    string[] Symbols => field ??= ParseNotes();

    /// <summary>Returns all notes up to a beat of the tune: when they start, how many beats they are held, their names and their gain.</summary>
    public IEnumerable<(float At, float Held, string Tone, float Gain)> TonesIn(float beats)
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
            foreach (string tone in symbol.TrimEnd(Accent, Soft).Split('+'))
                yield return (i * Step, held * Step, tone, gain * Gain);
        }
    }

    string[] ParseNotes()
    {
        var symbols = new List<string>();
        string[] last = [];
        foreach (string written in string.Join(BarEnd, Notes).Split(BarEnd, StringSplitOptions.RemoveEmptyEntries))
        {
            string[] bar = written.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            symbols.AddRange(last = bar is [SameBar] ? last : bar);
        }
        return [.. symbols];
    }

    /// <summary>Returns the frequency in Hz, or 1 for "x".</summary>
    public static float PitchOf(string tone)
    {
        if (tone == "x")
            return 1;
        int letter = "C.D.EF.G.A.B".IndexOf(tone[0]), sharp = tone.Contains('#') ? 1 : tone.Contains('b') ? -1 : 0;
        if (letter < 0 || tone[0] == '.' || !char.IsDigit(tone[^1]))
            throw new FormatException($"'{tone}' is no tone: write it as D4, F#4 or Bb4.");
        return 440 * MathF.Pow(2, (letter + sharp - 9) / 12f + tone[^1] - '4');
    }
}
