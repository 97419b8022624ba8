/*
 * Keeps the stamina countdown of the stage page and carries it over from one visit to the next.
 * Init asks for the stages; once the page has learnt the stamina it calls StartStamina, which
 * credits the time away and then starts two routines, one counting down and one saving. Both work
 * on remainingTime, while the number of points is read from the shared JPChallengeDefined. Points
 * are added only by request to the server, after which TellHp has the page ask for the new number.
 * Exit stops the routines.
 */
using System.Collections;
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Counts down to the next point of stamina, also over the time in which the page was closed.</summary>
public sealed class JPChallengeSceneFunction(BaseKeltoScene scene) : ChallengePageFunction(scene, "JPChallengeView")
{
    /// <summary>
    /// Three hours for one point; also what remainingTime goes back to when the stamina is full.
    /// </summary>
    private const float SecondsForPoint = 10800;
    private Routine? _saveStaminaRoutine;
    /// <summary>
    /// Also tells whether the countdown is running: StartStamina does nothing unless this is null.
    /// </summary>
    private Routine? _recoverStaminaRoutinee;
    private Routine? online;

    /// <summary>Seconds until the next point.</summary>
    public float remainingTime { get; private set; } = SecondsForPoint;

    private static Settings Saved => World.Current.Settings;

    private static DateTime Now => World.Current.Clock.UtcNow.ToLocalTime();

    /// <summary>What an absence gives: whole points, and the seconds left until the next one.</summary>
    public static (int Points, float Left) Recovered(float left, double gone)
    {
        // A clock that was set back gives a negative absence, which counts as none. With 600
        // seconds left and 12000 gone, over is 11400: one point for reaching zero, one more for
        // the full 10800 in it, and 10800 - 600 = 10200 seconds to the next. With only 50 of 600
        // gone, over is -550, so no point and 550 left. An absence of just the time left gives one
        // point and a full wait.
        double over = Math.Max(gone, 0) - left;
        return over < 0
            ? (0, (float)-over)
            : (1 + (int)(over / SecondsForPoint), (float)(SecondsForPoint - (over % SecondsForPoint)));
    }

    public override void Init()
    {
        base.Init();
        Challenge.GetChallengetollgateList();
        online = Tick.StartRoutineInvoke(Challenge.RecoverStaminaOnlineRoutine());
    }

    public override void Exit()
    {
        StopSaveStaminaPeriodically();
        Tick.StopRoutineInvoke(online);
        base.Exit();
    }

    /// <summary>The stamina is known: the countdown goes on from where the last visit left it.</summary>
    public void StartStamina()
    {
        // The page calls this after each usable stamina answer; without the check, every answer
        // would add another countdown and time would run too fast. LoadStamina must come before
        // the saving routine, whose first save overwrites the exit time it reads.
        if (_recoverStaminaRoutinee is null)
        {
            LoadStamina();
            _recoverStaminaRoutinee = Tick.StartRoutineInvoke(RecoverStaminaRoutine());
            _saveStaminaRoutine = Tick.StartRoutineInvoke(SaveStaminaPeriodically());
        }
    }

    public void StopSaveStaminaPeriodically()
    {
        // Clearing both fields lets StartStamina begin again.
        Tick.StopRoutineInvoke(_saveStaminaRoutine);
        Tick.StopRoutineInvoke(_recoverStaminaRoutinee);
        (_saveStaminaRoutine, _recoverStaminaRoutinee) = (null, null);
    }

    public void GotoRankScene()
    {
        kelto_log.kelto_write_log("打开排行榜");
        RankingScene.Build();
    }

    public void GotoRecoveryScene()
    {
        kelto_log.kelto_write_log("打开体力恢复提示");
        RecoveryTipScene.Build();
    }

    private void LoadStamina()
    {
        // With full stamina no point is due, so the saved time is passed over and the wait starts
        // whole.
        if (Challenge.CurrentHp >= JPChallengeDefined.FullHp)
        {
            remainingTime = SecondsForPoint;
            return;
        }

        string left = Saved.GetText(JPChallengeDefined.KeyOf("LastExitTime"));
        // Without a readable exit time the absence counts as 0 seconds, so the saved countdown
        // just goes on.
        double gone = DateTime.TryParse(left, CultureInfo.InvariantCulture, out DateTime then) ? (Now - then).TotalSeconds : 0;
        (int points, remainingTime) = Recovered(Saved.GetFloat(JPChallengeDefined.KeyOf("RemainingTime"), SecondsForPoint), gone);
        kelto_log.kelto_write_log($"RemainingTime loaded: {remainingTime}");
        SaveStamina(); // first, or the points would count twice
        // Capped at what is missing: with 3 points and 4 recovered, only 2 are asked for.
        AddPoints(Math.Min(points, JPChallengeDefined.FullHp - Challenge.CurrentHp));
    }

    /// <summary>The server keeps the points; its number shows.</summary>
    private static void AddPoints(int count)
    {
        if (count > 0)
        {
            // One request for each point, the next sent only after the last has succeeded. The
            // call with count 1 is the last of the chain and alone calls TellHp, so the pages ask
            // once, not after every point.
            Challenge.AddOrDecreaseRemainTimes(1, _ =>
            {
                AddPoints(count - 1);
                if (count == 1)
                {
                    Challenge.TellHp();
                }
            });
        }
    }

    private IEnumerator RecoverStaminaRoutine()
    {
        while (true)
        {
            // CurrentHp is looked at on every pass, so the countdown starts by itself when a point
            // is spent and stops when the stamina is full.
            if (Challenge.CurrentHp < JPChallengeDefined.FullHp)
            {
                yield return Wait.Seconds(1);
                remainingTime--;
                if (remainingTime <= 0)
                {
                    // The new wait starts at once, without waiting for the server's answer to the
                    // added point.
                    remainingTime = SecondsForPoint;
                    AddPoints(1);
                }

                // Whole seconds only: 3725 shows as 01:02:05. The value stays within three hours,
                // so Hours is enough.
                var left = TimeSpan.FromSeconds((int)remainingTime);
                Challenge.TellTime($"{left.Hours:D2}:{left.Minutes:D2}:{left.Seconds:D2}后体力+1");
            }
            else
            {
                remainingTime = SecondsForPoint;
                Challenge.TellTime("");
            }

            // Hands control back on each pass; with full stamina nothing else does, and the loop
            // would never return.
            yield return null;
        }
    }

    private IEnumerator SaveStaminaPeriodically()
    {
        while (true)
        {
            // Saves at once and then about every second, so little of the countdown is lost even
            // if Exit is never reached.
            SaveStamina();
            yield return Wait.Seconds(1);
        }
    }

    private void SaveStamina()
    {
        // The two values belong together: Recovered takes the time since the first from the
        // second. The invariant culture is used here and in LoadStamina, so the text can still be
        // read after a change of language.
        Saved.Set(JPChallengeDefined.KeyOf("LastExitTime"), Now.ToString("G", CultureInfo.InvariantCulture));
        Saved.Set(JPChallengeDefined.KeyOf("RemainingTime"), remainingTime);
        kelto_log.kelto_write_log($"Stamina and RemainingTime saved at: {Now}, RemainingTime: {remainingTime}");
    }
}
