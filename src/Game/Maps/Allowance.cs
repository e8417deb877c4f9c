namespace Mirevale.Maps;

/// <summary>How much all objects of a map may have together of something that costs time in each frame. A file can ask for more.</summary>
sealed class Allowance(string what, int most)
{
    readonly EngineLogger _log = new("Allowance");
    int _used;
    bool _hasRunOut;

    /// <summary>As much of it as there is, in place of what one has.</summary>
    public void Take(ref int share, int wanted)
    {
        _used -= share;
        share = Math.Min(wanted, most - _used);
        _used += share;
        if (share == wanted || _hasRunOut)
            return;
        _hasRunOut = true;
        _log.Error($"A map ends after {most} {what}.");
    }
}
