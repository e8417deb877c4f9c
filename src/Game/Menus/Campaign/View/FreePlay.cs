using Mirevale.Gameplay;
using Mirevale.Menus.Campaign.Nodes;

namespace Mirevale.Menus.Campaign.View;

/// <summary>Lets the player select any level with the arrow keys once the campaign is won. The selected level shows the key that starts it.</summary>
public class FreePlay : Component
{
    /// <summary>The greatest ratio of a level's sideways distance to its distance in the arrow key's direction. High enough for up and down to select a route at a fork.</summary>
    const float MaxSidewaysRatio = 3;

    readonly List<CampaignNodeView_Level> _levels = [];
    CampaignNodeView_Level _selectedLevel;

    public CampaignView View { get; set; }

    /// <summary>Selects the level the player has just played, or the next one if they won.</summary>
    public void Begin()
    {
        _levels.Clear();
        View.GetAllInChildren(_levels);
        SelectLevel(_levels.Find(static level => level.Info.SceneName == Game.CurrentSceneName) ?? (_selectedLevel.Exists() ? _selectedLevel : _levels[0]));
        if (GameSystem.inst.Exists() && GameSystem.inst.Result == GameResult.Win)
            SelectLevel(FindLevel(Vector2.UnitX) ?? _selectedLevel);
    }

    protected override void OnFrame()
    {
        if (ScreenManager.inst.IsSceneCovered)
            return;
        if (ArrowKeyNavigation.PressedDirection is var direction && direction != default)
            SelectLevel(FindLevel(direction) ?? _selectedLevel);
        else if (InputSystem.GetKeyDown(InputAction.Shoot) || InputSystem.GetKeyDown(InputAction.Confirm))
            _selectedLevel.Press();
    }

    void SelectLevel(CampaignNodeView_Level level)
    {
        if (_selectedLevel.Exists())
            _selectedLevel.ShowKey(false);
        _selectedLevel = level;
        level.ShowKey(true);
        View.Camera.GlideTo(level.Object.Position.X);
    }

    CampaignNodeView_Level? FindLevel(Vector2 direction)
    {
        return _levels.Where(level => MaxSidewaysRatio * Vector2.Dot(OffsetTo(level), direction) > Math.Abs(Vector2.Dot(OffsetTo(level), new(direction.Y, direction.X)))).MinBy(level => OffsetTo(level).Length());

        Vector2 OffsetTo(CampaignNodeView_Level target) => target.Object.Position - _selectedLevel.Object.Position;
    }
}
