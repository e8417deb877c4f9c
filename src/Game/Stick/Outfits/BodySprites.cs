namespace Mirevale.Stick.Outfits;

/// <summary>All that is drawn of one of a figure's two bodies: its limbs and their clothes.</summary>
sealed class BodySprites
{
    readonly List<SpriteVisual> _limbSprites = [];

    public bool IsVisible { get; private set; } = true;

    /// <summary>A hidden body stays hidden, whatever it puts on.</summary>
    public List<OutfitItem>? Clothes
    {
        get;
        set
        {
            field = value;
            Show(IsVisible);
        }
    }

    /// <summary>Only the first time: what is hung on the limbs later shows and hides itself.</summary>
    public void Collect(Component body)
    {
        if (_limbSprites.Count == 0)
            body.GetAllInChildren(_limbSprites, includeInactive: true);
    }

    /// <summary>Clothes hide the limbs under them, and bare them when they go.</summary>
    public void Show(bool show)
    {
        IsVisible = show;
        if (!show)
            ShowClothes(false);
        foreach (SpriteVisual limb in _limbSprites)
            if (limb.Exists())
                limb.Enabled = show;
        if (show)
            ShowClothes(true);
    }

    void ShowClothes(bool show)
    {
        foreach (OutfitItem item in Clothes ?? [])
            item.ShowGraphics(show);
    }
}
