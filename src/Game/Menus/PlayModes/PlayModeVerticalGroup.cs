using Mirevale.Gameplay.PlayModes;

namespace Mirevale.Menus.PlayModes;

/// <summary>A column of play mode cards.</summary>
public class PlayModeVerticalGroup : Component
{
    public Column VerticalLayout;

    public List<PlayModeCardController> Cards { get; } = [];

    public void Add(PlayModeInfo mode)
    {
        var card = mode.CardTemplate.Create<PlayModeCardController>(Object);
        card.Init(mode);
        Cards.Add(card);
    }

    internal static SceneObject Build()
    {
        var group = new PlayModeVerticalGroup { VerticalLayout = new() };
        return new SceneObject("cards") { group, group.VerticalLayout }.Growing();
    }
}
