using Mirevale.Gameplay.PlayModes;

namespace Mirevale.Menus.PlayModes;

/// <summary>Holds a tab for each group of play modes.</summary>
public class PlayModeGroupTabContainer : SelectableTabContainer<PlayModeGroupTab, PlayModeGroupInfo>
{
    public override void Init()
    {
        base.Init();
        SetupTemplateFunction(static group => group.TabTemplate);
    }

    protected override void SetupTab(PlayModeGroupTab tab, PlayModeGroupInfo group, int index) => tab.Text.Text = MFormat.Localize(group.Id);
}
