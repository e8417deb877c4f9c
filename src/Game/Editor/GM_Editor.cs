using Mirevale.Core.Modes;
using Mirevale.Services.Analytics;

namespace Mirevale.Editor;

/// <summary>The map editor. Its world stands still: it holds the clock.</summary>
public class GM_Editor : GameMode
{
    public MapEditor mapEditor;

    public override async Task Init()
    {
        Clock.Hold(this);
        await base.Init();
        Game.Inst.musicManager.MuteMusic(true);
        await mapEditor.Init();
        Game.Analytics.SetScreen(GameScreenType.Editor);
        Game.Inst.adManager.BannerClear(true);
    }

    public override void Tick() => mapEditor.Tick();
}
