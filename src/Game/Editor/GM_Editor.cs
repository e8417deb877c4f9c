using Mirevale.Core.Modes;
using Mirevale.Services.Analytics;

namespace Mirevale.Editor;

/// <summary>The map editor's game mode. Keeps the game paused at all times.</summary>
public class GM_Editor : GameMode
{
    public MapEditor mapEditor;
    public LocationMusic Music;

    public override async Task Init()
    {
        Clock.Pause(this);
        await base.Init();
        mapEditor.UI.Object.Active = Music.Object.Active = true;   // if the game starts in this scene, it is created before texts and music have been loaded
        Game.Inst.musicManager.MuteMusic(true);
        await mapEditor.Init();
        Game.Analytics.SetScreen(GameScreenType.Editor);
        Game.Inst.adManager.BannerClear(true);
    }

    public override void Tick() => mapEditor.Tick();

    protected override Task OnStop()
    {
        if (mapEditor.IsReady)   // don't let a map that is only partly loaded replace the whole one
        {
            TextField.Focused?.End();   // apply what the player is typing, even if the game is closing
            ScreenManager.inst.HideAll();
            mapEditor.Autosave.Flush();
        }
        return base.OnStop();
    }
}
