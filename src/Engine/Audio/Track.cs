namespace Engine;

/// <summary>What one instrument plays in a tune.</summary>
sealed class Track
{
    const string Rest = ".", Hold = "-", SameBar = "%";
    const char BarEnd = '|', Accent = '!', Soft = ',';
    const float AccentGain = 1.4f, SoftGain = 0.5f;

    public string Instrument = "";
    public float Gain = 1;

    /// <summary>Beats from one sign to the next.</summary>
    public float Step = 1;

    /// <summary>
    /// Signs with blanks between them: "F#4" is a tone, "D4+A4" are two at once, "x" plays the instrument as it is written; with a "!" behind it it is louder,
    /// with a "," softer. "-" holds the last one, "." is a rest. "|" or the end of a line ends a bar, and "%" is the bar before once more.
    /// </summary>
    public string[] Notes = [];

    /// <summary>In beats.</summary>
    public float Length => Symbols.Length * Step;

    string[] Symbols => field ??= ParseNotes();

    /// <summary>When they begin, how long they are held on, and their names, up to a beat of the tune.</summary>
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

    /// <summary>In Hz; 1 for "x".</summary>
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
