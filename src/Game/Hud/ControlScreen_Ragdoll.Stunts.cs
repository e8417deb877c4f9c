using Mirevale.Economy.Products;
using Mirevale.Hud.Tutorial;

namespace Mirevale.Hud;

/// <summary>Handles the stunt buttons, one for each equipped stunt.</summary>
public partial class ControlScreen_Ragdoll
{
    const float StuntTransitionTime = 0.2f;

    /// <summary>The parent of the stunt buttons, which come before its other children.</summary>
    public SceneObject ActionButtonsContainer;
    public Template IngameStuntButtonTemplate;

    readonly List<InGameStuntButton> _stuntsButtons = [];

    List<StuntInfoSO> _stunts = [];   // in reverse order, because each new button is inserted before the previous one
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
        ShowKeyOnNextStunt();
    }

    /// <summary>Shows the key hint on the next stunt only. The key plays all stunts in turn.</summary>
    void ShowKeyOnNextStunt()
    {
        for (int i = 0; i < _stuntsButtons.Count; i++)
            _stuntsButtons[i].Key.Alpha = i == NextStuntIndex ? 1 : 0;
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
                RunAfterTakeOff(() => PlayStunt(stunt));
        };
        return button;
    }

    void PlayNextStunt()
    {
        _currentStuntIndex = NextStuntIndex;
        StuntInfoSO next = _stunts[_currentStuntIndex];
        RunAfterTakeOff(() => PlayStunt(next));
        ShowKeyOnNextStunt();
    }

    void PlayStunt(StuntInfoSO stunt)
    {
        EnableStandingMode(false);
        _stick.PlayStunt(stunt.StuntName, StuntTransitionTime);
    }
}
