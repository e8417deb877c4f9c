namespace Engine;

/// <summary>Brings together what is drawn with the same picture, so that it is drawn in one go. What lies over another thing still comes after it.</summary>
sealed class DrawingOrder
{
    sealed class Group
    {
        public readonly List<(CanvasContent.Item Item, Box? Area)> Things = [];

        public bool Suits(in CanvasContent.Item item)
        {
            (Graphic graphic, CanvasContent.Surroundings around) = Things[0].Item;
            return graphic.Source == item.Graphic.Source && graphic.Shader == item.Graphic.Shader && graphic.Values == item.Graphic.Values && around.Clip == item.In.Clip;
        }

        public bool Touches(Box? area)
        {
            foreach ((_, Box? other) in Things)
                if (area is not { } a || other is not { } b || a.Overlaps(b))
                    return true;
            return false;
        }
    }

    readonly List<Group> _groups = [];
    int _count;

    /// <param name="area">In the canvas's world; null if it might be anywhere.</param>
    public void Add(in CanvasContent.Item item, Box? area)
    {
        for (int i = _count - 1; i >= 0; i--)
            if (_groups[i].Suits(item))
            {
                _groups[i].Things.Add((item, area));
                return;
            }
            else if (_groups[i].Touches(area))
                break;
        if (_count == _groups.Count)
            _groups.Add(new());
        _groups[_count++].Things.Add((item, area));
    }

    public void Draw(IPainter painter, Camera? camera)
    {
        for (int i = 0; i < _count; i++)
            foreach ((CanvasContent.Item item, _) in _groups[i].Things)
            {
                painter.Clip = item.In.Clip is { } clip && camera is not null ? new(camera.ToScreen(clip.Low), camera.ToScreen(clip.High)) : item.In.Clip;
                item.Graphic.Draw(painter, item.In.Place, item.In.Alpha);
            }
    }

    public void Clear()
    {
        for (; _count > 0; _count--)
            _groups[_count - 1].Things.Clear();
    }
}
