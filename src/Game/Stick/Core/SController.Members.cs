using Mirevale.Stick.Damage;

namespace Mirevale.Stick.Core;

/// <summary>What others ask of a figure, handed on to the part of it that knows.</summary>
public partial class SController
{
    public Life life;
    public Wounds wounds;
    public Ailments ailments;
    public Mutations mutations;
    public Moves moves;
    public Aim aim;
    public Joy joy;
    public Voice voice;

    public float health { get => life.health; set => life.health = value; }
    public float healthPercent => life.healthPercent;
    public float maxHealth => life.maxHealth;
    public SCondition condition => life.condition;
    public JointsParamsState currentParamsState => life.currentParamsState;
    public event Action<float, float>? OnHealthChangedEvent { add => life.OnHealthChangedEvent += value; remove => life.OnHealthChangedEvent -= value; }
    public event Action<HealthInfo, HealthInfo>? OnHealthInfoChangedEvent { add => life.OnHealthInfoChangedEvent += value; remove => life.OnHealthInfoChangedEvent -= value; }
    public event Action? OnDieEvent { add => life.OnDieEvent += value; remove => life.OnDieEvent -= value; }
    public void SetMaxHealth(float m) => life.SetMaxHealth(m);
    public void SubscribeToHealthChanged(Action<HealthInfo, HealthInfo> callback, bool callOnSubscribe) => life.SubscribeToHealthChanged(callback, callOnSubscribe);
    public void AddHealth(float amount, AddHealthArgs? args = null) => life.AddHealth(amount, args);
    public void Die() => life.Die();
    public void Revive() => life.Revive();

    public DamageBehaviourSettings dbs { get => wounds.dbs; set => wounds.dbs = value; }
    public event Action<LimbCollisionInfo, float>? OnLimbCollisionEvent { add => wounds.OnLimbCollisionEvent += value; remove => wounds.OnLimbCollisionEvent -= value; }
    public event Action<SPhysicsLimb, DamageArgs, float>? OnLimbDamageEvent { add => wounds.OnLimbDamageEvent += value; remove => wounds.OnLimbDamageEvent -= value; }
    public void TakeDamageScreenEffect(float damage) => wounds.TakeDamageScreenEffect(damage);

    public bool isStunned => ailments.isStunned;
    public bool isHeld { get => ailments.isHeld; set => ailments.isHeld = value; }
    public void SetBurning(float duration) => ailments.SetBurning(duration);
    public void StopBurning() => ailments.StopBurning();
    public void SetPoisoning(float duration) => ailments.SetPoisoning(duration);
    public void StopPoisoning() => ailments.StopPoisoning();

    public bool AppliedMutations => mutations.AppliedMutations;
    public void ApplyMutations() => mutations.ApplyMutations();

    public int torqueInput => moves.torqueInput;
    public event Action<string>? OnStuntPlayed { add => moves.OnStuntPlayed += value; remove => moves.OnStuntPlayed -= value; }
    public void SetTorqueInput(int dir) => moves.SetTorqueInput(dir);
    public void ApplyTorque(int direction) => moves.ApplyTorque(direction);
    public void PerformJump(JumpArgs args) => moves.PerformJump(args);
    public void PerformJumpCallback() => moves.PerformJumpCallback();
    public void PerformRunJump(RunJumpArgs args) => moves.PerformRunJump(args);
    public void PerformLadderJump(JumpArgs args) => moves.PerformLadderJump(args);
    public void LadderForcedDrop(Vector2 ladderVelocity) => moves.LadderForcedDrop(ladderVelocity);
    public void LadderClimbInput(float input) => moves.LadderClimbInput(input);
    public void CopyToVehicle(SController rig) => moves.CopyToVehicle(rig);
    public void CopyToRigAndRagdoll(SController rig) => moves.CopyToRigAndRagdoll(rig);
    public void PlayStunt(string name, float transitionTime) => moves.PlayStunt(name, transitionTime);
    public void PlayStuntHard(string name) => moves.PlayStuntHard(name);
    public void OnEnterStage() => moves.OnEnterStage();
    public void OnExitStage() => moves.OnExitStage();

    public void EnterShootMode() => aim.EnterShootMode();
    public void ExitShootMode() => aim.ExitShootMode();

    public void PlayJumpSound() => voice.PlayJumpSound();
    public void PlayScreamSound() => voice.PlayScreamSound();
    public void PlayFootstepSound() => voice.PlayFootstepSound();
    public void PlayLadderSound() => voice.PlayLadderSound();
    public void PlayGrabSound(Vector2 position) => voice.PlayGrabSound(position);
}
