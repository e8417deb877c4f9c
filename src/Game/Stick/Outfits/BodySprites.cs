namespace Mirevale.Stick.Outfits;

/// <summary>The limb and clothing sprites of one of a figure's two bodies, i.e. of its skeleton or ragdoll.</summary>
sealed class BodySprites
{
    readonly List<SpriteVisual> _limbSprites = [];

    public bool IsVisible { get; private set; } = true;

    /// <summary>The body's clothes, which are hidden together with it.</summary>
    public List<OutfitItem>? Clothes
    {
        get;
        set
        {
            field = value;
            Show(IsVisible);
        }
    }

    /// <summary>Finds the limbs' sprites. Later calls do nothing, because objects attached to the limbs after the first call handle their own visibility.</summary>
    public void Collect(Component body)
    {
        if (_limbSprites.Count == 0)
            body.GetAllInChildren(_limbSprites, includeInactive: true);
    }

    /// <summary>Shows or hides the body. Clothes are hidden first and shown last, because they decide whether the limbs beneath them are visible.</summary>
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
