using Korvo.Audio;
using Mirevale.Progression.Goals;

namespace Mirevale.Menus.Goals;

/// <summary>A list of goal cards. Space and Enter claim the first reward that's ready.</summary>
public class GoalCards : Component
{
    const float GlideDelay = 0.6f;   // seconds (real time); lets the money fly off before the cards move

    public Template CardTemplate;
    public AudioInfoSO DoneAudioInfo;

    readonly List<(Goal Goal, StatTrackerDrawer Drawer)> _cards = [];
    Func<IEnumerable<Goal>> _getGoals;
    Routine? _sortRoutine;
    int _shownReadyCount;

    public event Action? OnDrawn;

    public bool CanClaim => ReadyCount > 0;

    int ReadyCount => _cards.Count(static card => card.Goal.CanClaimReward);

    /// <summary>Whether the player is pressing a claim button. Recreating the cards at that moment would lose the click.</summary>
    bool IsPressed => _cards.Exists(static card => card.Drawer.ClaimRewardButton.IsPressed.Value);

    public void Draw(Func<IEnumerable<Goal>> getGoals)
    {
        _getGoals = getGoals;
        Draw([.. getGoals()]);
    }

    /// <summary>Redraws the cards if a goal is completed while the screen is open, e.g. by claiming another goal's reward.</summary>
    protected override void OnFrame()
    {
        if (ReadyCount != _shownReadyCount && !IsPressed)
            Draw(_getGoals);
    }

    void Draw(Goal[] goals)
    {
        var positions = _cards.ToDictionary(static card => card.Goal, static card => card.Drawer.Center);
        foreach ((_, StatTrackerDrawer drawer) in _cards)
            drawer.Object.Destroy();
        _cards.Clear();
        _cards.AddRange(goals.Select(goal => (goal, DrawCard(goal))));
        foreach ((Goal goal, StatTrackerDrawer drawer) in _cards)
            if (positions.TryGetValue(goal, out Vector2 position))
                drawer.GlideFrom(position);
        _shownReadyCount = ReadyCount;
        _cards.Find(static card => card.Goal.CanClaimReward).Drawer?.ClaimRewardButton.WithSpaceAndEnter();
        OnDrawn?.Invoke();
    }

    StatTrackerDrawer DrawCard(Goal goal)
    {
        var drawer = CardTemplate.Create<StatTrackerDrawer>(Object);
        drawer.Draw(new(goal.StatTracker!)
        {
            Reward = goal.HasClaimedReward ? null : goal.Reward, Icon = goal.GetIcon(),
            OnClaimReward = position => Claim(goal, position),
        });
        return drawer;
    }

    /// <summary>Claims a reward. The goal's next tier appears in the same place until the cards are sorted again.</summary>
    void Claim(Goal goal, Vector2 position)
    {
        goal.ClaimReward(position);
        UIMisc.Instance.PlayPurchaseSound();
        if (goal.HasClaimedReward)
            AudioManager.Instance.Play2D(DoneAudioInfo);
        Draw([.. _cards.Select(static card => card.Goal)]);
        _cards.Find(card => card.Goal == goal).Drawer.PlayClaimAnimation();
        _sortRoutine?.Stop();
        _sortRoutine = Run(SortCards());
    }

    IEnumerator<After> SortCards()
    {
        yield return After.RealSeconds(GlideDelay);
        yield return After.True(() => !IsPressed);
        Draw(_getGoals);
    }
}
