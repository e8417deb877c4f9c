namespace Engine;

/// <summary>What one instrument plays in a tune.</summary>
sealed class Track
{
    const string Rest = ".", Hold = "-", Bar = "|";

    public string Instrument = "";
    public float Gain = 1;

    /// <summary>Beats from one sign to the next.</summary>
    public float Step = 1;

    /// <summary>
    /// Signs with blanks between them: "F#4" is a tone, "D4+A4" are two at once, "x" plays the instrument as it is written, "-" holds the last one,
    /// "." is a rest and "|" only for the eye.
    /// </summary>
    public string[] Notes = [];

    /// <summary>In beats.</summary>
    public float Length => Signs.Length * Step;

    string[] Signs => field ??= [.. string.Join(' ', Notes).Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(sign => sign != Bar)];

    /// <summary>When they begin, how long they are held on, and their names, up to a beat of the tune.</summary>
    public IEnumerable<(float At, float Held, string Tone)> TonesIn(float beats)
    {
        for (int i = 0; i * Step < beats; i++)
        {
            string sign = Signs[i % Signs.Length];
            if (sign is Rest or Hold)
                continue;
            int held = 0;
            while (Signs[(i + held + 1) % Signs.Length] == Hold)
                held++;
            foreach (string tone in sign.Split('+'))
                yield return (i * Step, held * Step, tone);
        }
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
