namespace Engine;

/// <summary>Lets a tone waver.</summary>
struct Vibrato
{
    readonly double _step, _width;
    readonly int _swell;
    int _frame;

    /// <param name="written">Waves a second, semitones to either side, and the seconds until it is as wide as that.</param>
    /// <param name="loop">Frames that hold whole waves, all as wide as written; 0 if it isn't for a loop.</param>
    public Vibrato(float[] written, int loop)
    {
        _step = written[0] / AudioOut.Rate;
        _width = written[1] * Math.Log(2) / 12;
        if (loop > 0)
            _step = Math.Round(_step * loop) / loop;
        else if (written.Length > 2)
            _swell = SoundLayer.ToFrames(written[2]);
    }

    /// <summary>How many times the written pitch comes next.</summary>
    public double Next()
    {
        double width = _frame < _swell ? _width * _frame / _swell : _width;
        return 1 + width * Math.Sin(_frame++ * _step * Math.Tau);
    }
}
