using Mirevale.Core.Modes;
using Mirevale.Services.Analytics;

namespace Mirevale.Editor;

/// <summary>The map editor's game mode. Keeps the game paused the whole time.</summary>
public class GM_Editor : GameMode
{
    public MapEditor mapEditor;
    public ScreenMusic Music;

    public override async Task Init()
    {
        Clock.Pause(this);
        await base.Init();
        mapEditor.UI.Object.Active = Music.Object.Active = true;   // inactive until now, because texts and music may not have been loaded when the scene was created
        Game.Inst.musicManager.MuteMusic(true);
        await mapEditor.Init();
        Game.Analytics.SetScreen(GameScreenType.Editor);
        Game.Inst.adManager.BannerClear(true);
    }

    public override void Tick() => mapEditor.Tick();

    protected override Task OnStop()
    {
        if (mapEditor.IsReady)   // otherwise, a partly loaded map could replace the complete one
        {
            TextField.Focused?.EndEditing();   // apply any text the player is still typing, even if the game is closing
            ScreenManager.inst.HideAll();
            mapEditor.Autosave.Flush();
        }
        return base.OnStop();
    }
}
