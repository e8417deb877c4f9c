namespace Engine;

/// <summary>Varies the pitch of a note.</summary>
struct Vibrato
{
    readonly double _step, _width;
    readonly int _swellFrames;
    int _frame;

    /// <param name="settings">The values of <see cref="SoundLayer.Vibrato"/>.</param>
    /// <param name="loop">The length of the loop in frames, or 0. The rate is adjusted so that whole waves fit into it.</param>
    public Vibrato(float[] settings, int loop)
    {
        _step = settings[0] / AudioOut.SampleRate;
        _width = settings[1] * Math.Log(2) / 12;
        if (loop > 0)
            _step = Math.Round(_step * loop) / loop;
        else if (settings.Length > 2)
            _swellFrames = SoundLayer.ToFrames(settings[2]);
    }

    /// <summary>Returns the pitch factor for the next frame.</summary>
    public double Next()
    {
        double width = _frame < _swellFrames ? _width * _frame / _swellFrames : _width;
        return 1 + width * Math.Sin(_frame++ * _step * Math.Tau);
    }
}
