using Korvo.Audio;
using Mirevale.Progression.Goals;

namespace Mirevale.Menus.Goals;

/// <summary>The cards of a screen's goals. The main keys press the first that can be claimed.</summary>
public class GoalCards : Component
{
    /// <summary>In real seconds: the money flies first, then the cards glide to their new places.</summary>
    const float GlideDelay = 0.6f;

    public Template CardTemplate;
    public AudioInfoSO DoneAudioInfo;

    readonly List<(Goal Goal, StatTrackerDrawer Drawer)> _cards = [];
    Func<IEnumerable<Goal>> _getGoals;
    Routine? _sortRoutine;
    int _shownReadyCount;

    public event Action? OnDrawn;

    public bool CanClaim => ReadyCount > 0;

    int ReadyCount => _cards.Count(static card => card.Goal.CanClaimReward);

    /// <summary>Drawn anew under his finger, a button would lose the click.</summary>
    bool IsPressed => _cards.Exists(static card => card.Drawer.ClaimRewardButton.IsPressed.Value);

    public void Draw(Func<IEnumerable<Goal>> getGoals)
    {
        _getGoals = getGoals;
        Draw([.. getGoals()]);
    }

    /// <summary>One may be completed while he looks on: by the time that passes, or by what another pays.</summary>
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
        _cards.Find(static card => card.Goal.CanClaimReward).Drawer?.ClaimRewardButton.WithMainKeys();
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

    /// <summary>Until it glides away, it shows what comes next where it stands.</summary>
    void Claim(Goal goal, Vector2 position)
    {
        goal.ClaimReward(position);
        UIMisc.Instance.PlayPurchaseSound();
        if (goal.HasClaimedReward)
            AudioManager.Instance.Play2D(DoneAudioInfo);
        Draw([.. _cards.Select(static card => card.Goal)]);
        _cards.Find(card => card.Goal == goal).Drawer.Celebrate();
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
