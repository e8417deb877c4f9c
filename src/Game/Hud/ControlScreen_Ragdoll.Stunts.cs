using Mirevale.Economy.Products;
using Mirevale.Hud.Tutorial;

namespace Mirevale.Hud;

/// <summary>A button for each stunt that the player has with him.</summary>
public partial class ControlScreen_Ragdoll
{
    const float StuntTransition = 0.2f;

    /// <summary>Of the key on stunts that aren't the next.</summary>
    const float InactiveKeyAlpha = 0.45f;

    /// <summary>The buttons of the stunts come before its other children.</summary>
    public SceneObject ActionButtonsContainer;
    public Template IngameStuntButtonTemplate;

    readonly List<InGameStuntButton> _stuntsButtons = [];

    /// <summary>The last one that was given comes first.</summary>
    List<StuntInfoSO> _stunts = [];
    int _currentStuntIndex;

    int NextStuntIndex => (_currentStuntIndex + 1) % _stunts.Count;

    public void SetStunts(List<StuntInfoSO> stunts)
    {
        foreach (InGameStuntButton button in _stuntsButtons)
            button.Object.Destroy();
        _stuntsButtons.Clear();
        _stunts = [.. Enumerable.Reverse(stunts)];
        for (int i = 0; i < _stunts.Count; i++)
            _stuntsButtons.Add(CreateButton(_stunts[i], i));
        HighlightNextStunt();
    }

    /// <summary>One key plays them all in turn: it is bright on the next.</summary>
    void HighlightNextStunt()
    {
        for (int i = 0; i < _stuntsButtons.Count; i++)
            _stuntsButtons[i].Key.Alpha = i == NextStuntIndex ? 1 : InactiveKeyAlpha;
    }

    InGameStuntButton CreateButton(StuntInfoSO stunt, int index)
    {
        var button = IngameStuntButtonTemplate.Create<InGameStuntButton>(ActionButtonsContainer);
        button.Object.SiblingIndex = 0;
        button.Get<TutorialObjectTag>()!.Tag += index;
        button.StuntImage.Sprite = stunt.Icon;
        button.Button.IsPressed.OnChanged += (_, isPressed) =>
        {
            if (isPressed)
                RunAfterTakeOff(() => Play(stunt));
        };
        return button;
    }

    /// <summary>For the key, which has no stunt of its own.</summary>
    void PlayNextStunt()
    {
        _currentStuntIndex = NextStuntIndex;
        StuntInfoSO next = _stunts[_currentStuntIndex];
        RunAfterTakeOff(() => Play(next));
        HighlightNextStunt();
    }

    /// <summary>Whoever walks lets himself fall into it.</summary>
    void Play(StuntInfoSO stunt)
    {
        EnableStandingMode(false);
        _stick.PlayStunt(stunt.StuntName, StuntTransition);
    }
}
