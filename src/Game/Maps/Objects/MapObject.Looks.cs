using Mirevale.Data.AssetRefs;
using Mirevale.LevelObjects;
using Mirevale.Maps.ObjectTypes.Markers;

namespace Mirevale.Maps.Objects;

/// <summary>What is seen and felt of it, and how its properties change that.</summary>
public partial class MapObject
{
    /// <summary>How much of the highlight's colour lies over a selected object.</summary>
    const float HighlightAmount = 0.4f;

    /// <summary>An object of order 0, as most are, lies behind all that levels have before their ground: the limbs of figures, their vehicles, ladders.</summary>
    const int BaseSortingOrder = -100;

    /// <summary>One for all, so that a thousand selected objects are drawn together.</summary>
    static readonly ShaderValues Highlight = new();

    (SpriteVisual Sprite, Color Color)[] _sprites = [];
    readonly List<IDyeable> _dyeables = [];

    /// <summary>With its order above that of the lowest.</summary>
    (Visual Visual, int Above)[] _visuals = [];

    /// <summary>Those that show how large it is.</summary>
    Visual[] _boundsVisuals = [];
    Collider[] _colliders = [];

    /// <summary>While it is selected, of all that can be highlighted.</summary>
    (Visual Visual, Shader? Shader, ShaderValues? Values)[]? _originalShaders;

    /// <summary>What it is known by while the player picks one.</summary>
    public IEnumerable<Visual> MaskRends => _visuals.Select(static part => part.Visual);

    /// <summary>A click takes the object with the highest first.</summary>
    public int FrontOrder => _visuals.Length == 0 ? 0 : _visuals.Max(static part => part.Visual.Order);

    public virtual void ApplyProperties()
    {
        if (Info.EditTags.HasFlag(ObjectEditTag.CanFlip))
            Object.Flipped = IsFlipped.Value;
        if (SortingOrder != null)
            foreach ((Visual visual, int above) in _visuals)
                visual.Order = BaseSortingOrder + SortingOrder.Value + above;
        if (HasCollision != null)
            foreach (Collider collider in _colliders)
                if (collider.Exists() && collider.Enabled != HasCollision.Value)
                {
                    collider.Enabled = HasCollision.Value;
                    collider.GetInParents<Body>()?.HasGravity = HasCollision.Value;   // or it would fall out of the map
                }
        if (Color == null)
            return;
        foreach ((SpriteVisual sprite, Color color) in _sprites)
            sprite.Color = Dye.Apply(color, Color.Value);
        foreach (IDyeable part in _dyeables)
            part.Color = Color.Value;
    }

    /// <summary>Whether others can't be where it is.</summary>
    public bool IsSolid => Array.Exists(_colliders, static collider => collider.Enabled);

    /// <summary>Whether others push it away.</summary>
    public virtual bool IsLoose => GetInChildren<Body>(includeInactive: true) != null;

    /// <summary>Just now: in play nobody sees zones and marks.</summary>
    public bool HasVisibleParts => Array.Exists(_boundsVisuals, IsVisible);

    /// <summary>Whether something of it is seen there: a zone or a run-up lies around much that isn't its own.</summary>
    public bool IsVisibleIn(RotatedBounds2D area) => Array.Exists(_boundsVisuals, visual =>
        IsVisible(visual) && RotatedBounds2D.WorldRotatedBoundsFromRenderer(visual).Intersects(area) && visual.Get<ZoneMarker>()?.IsInsideFrame(area.center) != true);

    /// <summary>Around all that is seen of it, and turned as it is.</summary>
    public virtual RotatedBounds2D GetRotatedBounds()
    {
        float angle = Object.ScreenAngle;
        RotatedBounds2D? all = null;
        foreach (Visual visual in _boundsVisuals)
        {
            if (!IsVisible(visual))
                continue;
            RotatedBounds2D bounds = RotatedBounds2D.WorldRotatedBoundsFromRenderer(visual);
            RotatedBounds2D expanded = all ?? new(bounds.center, default, angle);
            expanded.Expand(bounds);
            all = expanded;
        }
        return all ?? new(Object.Position, new(2), angle);
    }

    public virtual Box GetBounds()
    {
        Box? all = null;
        foreach (Visual visual in _boundsVisuals)
            if (IsVisible(visual))
                all = all?.Union(visual.Bounds) ?? visual.Bounds;
        return all ?? Box.FromCenter(Object.Position, Vector2.One);
    }

    /// <summary>What others rest against. Null for what nobody can touch, and for what is turned: its corners say little.</summary>
    public virtual Box? GetSolidBounds()
    {
        if (Object.Angle % 90 != 0)
            return null;
        Box? all = null;
        foreach (Collider collider in _colliders)
            if (collider.Exists() && collider.Enabled && collider.Object.ActiveInScene)
                all = all?.Union(collider.Bounds) ?? collider.Bounds;
        return all;
    }

    static bool IsVisible(Visual visual) => visual.Exists() && visual.Enabled && visual.Object.ActiveInScene && visual.Color.A > 0;

    public void EnableSelection(bool enable)
    {
        if (enable == (_originalShaders != null))
            return;
        if (enable)
        {
            Highlight.Set("_LerpColor", MAssets.GetColor("object_selection"));
            Highlight.Set("_LerpAmount", HighlightAmount);
            _originalShaders = [.. _visuals.Select(static part => part.Visual).Where(static visual => visual is SpriteVisual || visual.Shader == null).Select(static visual => (visual, visual.Shader, visual.Values))];
        }
        foreach ((Visual visual, Shader? shader, ShaderValues? values) in _originalShaders!)
            (visual.Shader, visual.Values) = enable ? (Assets.Get<Shader>("FX/Highlight"), Highlight) : (shader, values);
        if (!enable)
            _originalShaders = null;
        OnEnableSelection(enable);
    }

    protected virtual void OnEnableSelection(bool enable)
    {
    }

    /// <summary>So that changes cost no search. Who builds parts later takes stock again.</summary>
    protected void CacheParts()
    {
        bool isSelected = _originalShaders != null;
        EnableSelection(false);
        List<Visual> visuals = GetAllInChildren<Visual>(includeInactive: true);
        _sprites = [.. visuals.OfType<SpriteVisual>().Select(static sprite => (sprite, sprite.Color))];
        GetAllInChildren(_dyeables, includeInactive: true);
        visuals.RemoveAll(static visual => visual is Particles);
        _boundsVisuals = [.. visuals.Except(IgnoreBounds)];
        int lowest = visuals.Count == 0 ? 0 : visuals.Min(static visual => visual.Order);
        _visuals = [.. visuals.Select(visual => (visual, visual.Order - lowest))];
        _colliders = [.. GetAllInChildren<Collider>(includeInactive: true).Where(static collider => !collider.IsTrigger)];
        EnableSelection(isSelected);
    }
}
