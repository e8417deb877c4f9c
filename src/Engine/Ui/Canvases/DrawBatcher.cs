namespace Engine;

/// <summary>Groups graphics with the same texture, so they can share a draw call. Overlapping graphics keep their order.</summary>
sealed class DrawBatcher
{
    sealed class Group
    {
        public readonly List<(CanvasContent.Item Item, Box? Area)> Items = [];

        public bool Accepts(in CanvasContent.Item item)
        {
            (Graphic graphic, CanvasContent.InheritedState state) = Items[0].Item;
            return graphic.Source == item.Graphic.Source && graphic.Shader == item.Graphic.Shader && graphic.Values == item.Graphic.Values && state.Clip == item.State.Clip;
        }

        public bool Overlaps(Box? area)
        {
            foreach ((_, Box? other) in Items)
                if (area is not { } a || other is not { } b || a.Overlaps(b))
                    return true;
            return false;
        }
    }

    readonly List<Group> _groups = [];
    int _count;

    /// <param name="area">The graphic's bounds in the canvas's world space, or null if they are unknown.</param>
    public void Add(in CanvasContent.Item item, Box? area)
    {
        for (int i = _count - 1; i >= 0; i--)
            if (_groups[i].Accepts(item))
            {
                _groups[i].Items.Add((item, area));
                return;
            }
            else if (_groups[i].Overlaps(area))
                break;
        if (_count == _groups.Count)
            _groups.Add(new());
        _groups[_count++].Items.Add((item, area));
    }

    public void Draw(IRenderer renderer, Camera? camera)
    {
        for (int i = 0; i < _count; i++)
            foreach ((CanvasContent.Item item, _) in _groups[i].Items)
            {
                renderer.Clip = item.State.Clip is { } clip && camera is not null ? new(camera.ToScreen(clip.Low), camera.ToScreen(clip.High)) : item.State.Clip;
                item.Graphic.Draw(renderer, item.State.Transform, item.State.Alpha);
            }
    }

    public void Clear()
    {
        for (; _count > 0; _count--)
            _groups[_count - 1].Items.Clear();
    }
}
