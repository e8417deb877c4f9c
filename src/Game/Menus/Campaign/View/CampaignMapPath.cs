using Mirevale.Menus.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

public class CampaignMapPath : Component
{
    const float RevealTime = 1.5f, OpenTime = 0.35f;

    public Color BackgroundColor;   // before the player has walked here
    public List<DottedLine> Lines = [];   // in order, starting at the node
    public CampaignNodeView? TargetNode;   // null behind the last node

    bool _isOpen;
    Color? _color;

    /// <summary>Whether the player can choose this path now. It unfolds, and folds up again if they choose another one.</summary>
    public bool IsOpen
    {
        set
        {
            if (value == _isOpen)
                return;
            _isOpen = value;
            foreach (DottedLine line in Lines)
                line.SetOpen(value, OpenTime);
        }
    }

    /// <summary>Marks a fraction of the path as walked.</summary>
    public void Set(float target, bool instant)
    {
        Tween.Stop(this);
        if (instant)
            Set(target);
        else
            Tween.Value(this, 0, target, RevealTime, Set).With(Ease.InOutSine).InRealTime();
    }

    /// <summary>Marks a fraction of the path as walked, one line after another.</summary>
    public void Set(float t)
    {
        float left = t * Lines.Sum(static line => line.Spline.GetLength());
        foreach (DottedLine line in Lines)
        {
            float length = line.Spline.GetLength();
            line.Set(Math.Clamp(left / length, 0, 1));
            left -= length;
        }
    }

    public void SetColor(Color color)
    {
        if (_color == color)
            return;
        _color = color;
        foreach (DottedLine line in Lines)
            line.SetColor(color);
    }

    /// <summary>Returns the position at a fraction of the path's length, in world space.</summary>
    public Vector2 GetPoint(float t) => Lines[0].Spline.GetPoint(t);
}
