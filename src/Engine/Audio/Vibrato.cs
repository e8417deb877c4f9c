namespace Engine;

/// <summary>Varies the pitch of a note.</summary>
struct Vibrato
{
    readonly double _step, _width;
    readonly int _swell;
    int _frame;

    /// <param name="written">See <see cref="SoundLayer.Vibrato"/>.</param>
    /// <param name="loop">The length of the loop in frames, or 0. The rate is adjusted so that whole waves fit into it.</param>
    public Vibrato(float[] written, int loop)
    {
        _step = written[0] / AudioOut.Rate;
        _width = written[1] * Math.Log(2) / 12;
        if (loop > 0)
            _step = Math.Round(_step * loop) / loop;
        else if (written.Length > 2)
            _swell = SoundLayer.ToFrames(written[2]);
    }

    /// <summary>Returns the pitch factor for the next frame.</summary>
    public double Next()
    {
        double width = _frame < _swell ? _width * _frame / _swell : _width;
        return 1 + width * Math.Sin(_frame++ * _step * Math.Tau);
    }
}
