using Mirevale.Gameplay.PlayModes;

namespace Mirevale.Menus.PlayModes;

/// <summary>A group of play modes, with their cards stacked in columns.</summary>
public class PlayModeGroupController : Component
{
    public SceneObject HorizontalContainer;
    public Row HorizontalLayout;
    public Template VerticalGroupTemplate;
    public Image BackgroundImage;
    public Label GroupNameText;

    PlayModeGroupInfo _info;

    public List<PlayModeVerticalGroup> VerticalGroups { get; } = [];

    public void Init(PlayModeGroupInfo info, PlayModeScreenLayoutDescription layout)
    {
        _info = info;
        GroupNameText.Text = MFormat.Localize(info.Id);
        (HorizontalLayout.Spacing, HorizontalLayout.Padding) = (layout.Spacing, new(layout.GroupPadding, 0));
        int height = layout.MaxVerticalCardSize;
        foreach (PlayModeInfo mode in info.PlayModes.Where(static mode => mode.Display))
        {
            if (height >= layout.MaxVerticalCardSize)
            {
                AddColumn(layout.VerticalSpacing);
                height = 0;
            }
            VerticalGroups[^1].Add(mode);
            height += (int)mode.CardSize;
        }
    }

    public void Draw()
    {
        BackgroundImage.Color = _info.GroupColor;
        foreach (PlayModeCardController card in VerticalGroups.SelectMany(static column => column.Cards))
            card.Draw();
    }

    void AddColumn(float spacing)
    {
        var column = VerticalGroupTemplate.Create<PlayModeVerticalGroup>(HorizontalContainer);
        column.VerticalLayout.Spacing = spacing;
        VerticalGroups.Add(column);
    }

    [Template("Prefabs/UI/PlayModes/Group")]
    static SceneObject BuildGroup()
    {
        var group = new PlayModeGroupController
        {
            HorizontalLayout = new() { Stretches = true },
            VerticalGroupTemplate = new("Column", PlayModeVerticalGroup.Build),
            BackgroundImage = UiKit.PanelImage("tag"),
            GroupNameText = UiKit.Heading(),
        };
        group.HorizontalContainer = new("columns") { group.HorizontalLayout };
        SceneObject panel = UiKit.Column(UiKit.GroupHeading(group.BackgroundImage, group.GroupNameText), group.HorizontalContainer.Growing()).Growing();
        panel.Add(group);
        return panel;
    }
}
