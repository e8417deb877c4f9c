using Mirevale.Core.Modes;
using Mirevale.Services.Analytics;

namespace Mirevale.Editor;

/// <summary>The map editor. Its world stands still: it holds the clock.</summary>
public class GM_Editor : GameMode
{
    public MapEditor mapEditor;
    public LocationMusic Music;

    public override async Task Init()
    {
        Clock.Pause(this);
        await base.Init();
        mapEditor.UI.Object.Active = Music.Object.Active = true;   // a scene that the game begins with is there before texts and music are
        Game.Inst.musicManager.MuteMusic(true);
        await mapEditor.Init();
        Game.Analytics.SetScreen(GameScreenType.Editor);
        Game.Inst.adManager.BannerClear(true);
    }

    public override void Tick() => mapEditor.Tick();

    protected override Task OnStop()
    {
        if (mapEditor.IsReady)   // half a map must not take the place of a whole one
        {
            TextField.Focused?.End();   // what he types or sets as the program ends counts
            ScreenManager.inst.HideAll();
            mapEditor.Autosave.Flush();
        }
        return base.OnStop();
    }
}
