using Mirevale.Menus.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

/// <summary>A way from one node to another.</summary>
public class CampaignMapPath : Component
{
    const float RevealTime = 1.5f, OpenTime = 0.35f;

    /// <summary>While it isn't walked.</summary>
    public Color BackgroundColor;

    /// <summary>From the node outwards.</summary>
    public List<DottedLine> Lines = [];

    /// <summary>None behind the last node.</summary>
    public CampaignNodeView? TargetNode;

    bool _isOpen;
    Color? _color;

    /// <summary>Whether the player can choose it now. It unfolds, and folds up again if he takes another.</summary>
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

    /// <summary>Walks it up to a share of its length.</summary>
    public void Set(float target, bool instant)
    {
        Tween.Stop(this);
        if (instant)
            Set(target);
        else
            Tween.Value(this, 0, target, RevealTime, Set).With(Ease.InOutSine).InRealTime();
    }

    /// <summary>One line after the other.</summary>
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

    /// <summary>In the world: where somebody is who has walked this share of it.</summary>
    public Vector2 GetPoint(float t) => Lines[0].Spline.GetPoint(t);
}
