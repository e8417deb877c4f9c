using Mirevale.Data.AssetRefs;
using Mirevale.LevelObjects;
using Mirevale.Maps.ObjectTypes.Markers;

namespace Mirevale.Maps.Objects;

/// <summary>Handles the object's visuals, bounds and colliders, and applies its properties to them.</summary>
public partial class MapObject
{
    const float HighlightAmount = 0.4f;   // opacity of the highlight on a selected object
    const int BaseSortingOrder = -100;   // puts objects behind figures, vehicles and ladders by default

    static readonly ShaderValues HighlightValues = new();   // shared, so all selected objects can be drawn together

    (SpriteVisual Sprite, Color Color)[] _sprites = [];
    readonly List<IDyeable> _dyeables = [];

    /// <summary>The object's visuals, and how far each one's sorting order is above the lowest.</summary>
    (Visual Visual, int OrderOffset)[] _visuals = [];

    /// <summary>The visuals that count towards the object's bounds.</summary>
    Visual[] _boundsVisuals = [];
    Collider[] _colliders = [];

    /// <summary>The visuals' original shaders, or null unless the object is selected.</summary>
    (Visual Visual, Shader? Shader, ShaderValues? Values)[]? _originalShaders;

    /// <summary>The visuals that stay in colour while the player can pick this object.</summary>
    public IEnumerable<Visual> MaskRends => _visuals.Select(static part => part.Visual);

    /// <summary>The highest sorting order among the object's visuals. If objects overlap, a click selects the one with the highest value first.</summary>
    public int HighestOrder => _visuals.Length == 0 ? 0 : _visuals.Max(static part => part.Visual.Order);

    public virtual void ApplyProperties()
    {
        if (Info.EditTags.HasFlag(ObjectEditTag.CanFlip))
            Object.Flipped = IsFlipped.Value;
        if (SortingOrder != null)
            foreach ((Visual visual, int orderOffset) in _visuals)
                visual.Order = BaseSortingOrder + SortingOrder.Value + orderOffset;
        if (HasCollision != null)
            foreach (Collider collider in _colliders)
                if (collider.Exists() && collider.Enabled != HasCollision.Value)
                {
                    collider.Enabled = HasCollision.Value;
                    collider.GetInParents<Body>()?.HasGravity = HasCollision.Value;   // without collision, the object would fall out of the map
                }
        if (Color == null)
            return;
        foreach ((SpriteVisual sprite, Color color) in _sprites)
            sprite.Color = Dye.Apply(color, Color.Value);
        foreach (IDyeable part in _dyeables)
            part.Color = Color.Value;
    }

    /// <summary>Whether other objects collide with this one.</summary>
    public bool IsSolid => Array.Exists(_colliders, static collider => collider.Enabled);

    /// <summary>Whether the object has a physics body, so it may move in play.</summary>
    public virtual bool IsLoose => GetInChildren<Body>(includeInactive: true) != null;

    /// <summary>Whether any part of the object is visible right now. Zones and markers are only visible in the editor.</summary>
    public bool HasVisibleParts => Array.Exists(_boundsVisuals, IsVisible);

    /// <summary>Returns whether any visible part of the object is in the area. Checks each part, because the bounds of a zone or run-up contain objects that don't belong to it.</summary>
    public bool IsVisibleIn(RotatedBounds2D area) => Array.Exists(_boundsVisuals, visual =>
        IsVisible(visual) && RotatedBounds2D.WorldRotatedBoundsFromRenderer(visual).Intersects(area) && visual.Get<ZoneMarker>()?.IsInsideFrame(area.center) != true);

    /// <summary>Returns the bounds of all visible parts, rotated like the object itself.</summary>
    public virtual RotatedBounds2D GetRotatedBounds()
    {
        float angle = Object.ScreenAngle;
        RotatedBounds2D? totalBounds = null;
        foreach (Visual visual in _boundsVisuals)
        {
            if (!IsVisible(visual))
                continue;
            RotatedBounds2D bounds = RotatedBounds2D.WorldRotatedBoundsFromRenderer(visual);
            RotatedBounds2D expanded = totalBounds ?? new(bounds.center, default, angle);
            expanded.Expand(bounds);
            totalBounds = expanded;
        }
        return totalBounds ?? new(Object.Position, new(2), angle);
    }

    public virtual Box GetBounds()
    {
        Box? totalBounds = null;
        foreach (Visual visual in _boundsVisuals)
            if (IsVisible(visual))
                totalBounds = totalBounds?.Union(visual.Bounds) ?? visual.Bounds;
        return totalBounds ?? Box.FromCenter(Object.Position, Vector2.One);
    }

    /// <summary>Returns the bounds of the parts other objects can rest on or lean against. Null if there are none, or if the object isn't rotated by a multiple of 90°.</summary>
    public virtual Box? GetSolidBounds()
    {
        if (Object.Angle % 90 != 0)
            return null;
        Box? totalBounds = null;
        foreach (Collider collider in _colliders)
            if (collider.Exists() && collider.Enabled && collider.Object.ActiveInScene)
                totalBounds = totalBounds?.Union(collider.Bounds) ?? collider.Bounds;
        return totalBounds;
    }

    static bool IsVisible(Visual visual) => visual.Exists() && visual.Enabled && visual.Object.ActiveInScene && visual.Color.A > 0;

    public void EnableSelection(bool enable)
    {
        if (enable == (_originalShaders != null))
            return;
        if (enable)
        {
            HighlightValues.Set("_LerpColor", MAssets.GetColor("object_selection"));
            HighlightValues.Set("_LerpAmount", HighlightAmount);
            _originalShaders = [.. _visuals.Select(static part => part.Visual).Where(static visual => visual is SpriteVisual || visual.Shader == null).Select(static visual => (visual, visual.Shader, visual.Values))];
        }
        foreach ((Visual visual, Shader? shader, ShaderValues? values) in _originalShaders!)
            (visual.Shader, visual.Values) = enable ? (Assets.Get<Shader>("FX/Highlight"), HighlightValues) : (shader, values);
        if (!enable)
            _originalShaders = null;
        OnEnableSelection(enable);
    }

    protected virtual void OnEnableSelection(bool enable)
    {
    }

    /// <summary>Finds the object's visuals and colliders, so properties can be applied quickly. Must be called again after adding or removing any.</summary>
    protected void CacheParts()
    {
        bool isSelected = _originalShaders != null;
        EnableSelection(false);
        List<Visual> visuals = GetAllInChildren<Visual>(includeInactive: true);
        _sprites = [.. visuals.OfType<SpriteVisual>().Select(static sprite => (sprite, sprite.Color))];
        GetAllInChildren(_dyeables, includeInactive: true);
        visuals.RemoveAll(static visual => visual is Particles);
        _boundsVisuals = [.. visuals.Except(IgnoreBounds)];
        int lowestOrder = visuals.Count == 0 ? 0 : visuals.Min(static visual => visual.Order);
        _visuals = [.. visuals.Select(visual => (visual, visual.Order - lowestOrder))];
        _colliders = [.. GetAllInChildren<Collider>(includeInactive: true).Where(static collider => !collider.IsTrigger)];
        EnableSelection(isSelected);
    }
}
