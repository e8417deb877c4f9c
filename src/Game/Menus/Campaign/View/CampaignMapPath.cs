using Mirevale.Menus.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

public class CampaignMapPath : Component
{
    const float RevealTime = 1.5f, OpenTime = 0.35f;   // seconds, real time

    public Color BackgroundColor;   // for the part the player hasn't walked yet
    public List<DottedLine> Lines = [];   // in order, starting at the node
    public CampaignNodeView? TargetNode;   // null beyond the final node

    bool _isOpen;
    Color? _color;

    /// <summary>Sets whether the player can choose this path. It unfolds when they can, and folds up again once they've taken a different one.</summary>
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

    /// <summary>Marks the path as walked up to a fraction of its length.</summary>
    public void Set(float targetFraction, bool instant)
    {
        Tween.Stop(this);
        if (instant)
            Set(targetFraction);
        else
            Tween.Value(this, 0, targetFraction, RevealTime, Set).With(Ease.InOutSine).InRealTime();
    }

    /// <summary>Marks the path as walked up to a fraction of its length, one line after another.</summary>
    public void Set(float fraction)
    {
        float remainingLength = fraction * Lines.Sum(static line => line.Spline.GetLength());
        foreach (DottedLine line in Lines)
        {
            float length = line.Spline.GetLength();
            line.Set(Math.Clamp(remainingLength / length, 0, 1));
            remainingLength -= length;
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

    /// <summary>Returns the position at a fraction of the first line's length, in world space.</summary>
    public Vector2 GetPoint(float fraction) => Lines[0].Spline.GetPoint(fraction);
}
