/*
 * Counts the seconds a member spends with the challenge while stamina is missing, and adds a point
 * for each full 900. The count of points given is kept in the member's settings with its date, so
 * that leaving and coming back doesn't start it anew.
 */
using System.Collections;
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Whoever stays with the challenge gets up to two more points of stamina a day.</summary>
public sealed partial class JPChallengeDefined
{
    private const float OnlineSeconds = 900;
    private const int MostOnlinePoints = 2;

    /// <summary>The name of a member's own setting.</summary>
    internal static string KeyOf(string name) => OwnParts.SettingOf(name);

    /// <summary>Steps that run as long as whoever started them lets them.</summary>
    public IEnumerator RecoverStaminaOnlineRoutine()
    {
        GetRemainTimes(text => TakeRemainTimes(text));
        Settings saved = World.Current.Settings;
        (string countKey, string dateKey) = (KeyOf("DailyRecoveryCount"), KeyOf("LastRecoveryDate"));
        string today = World.Current.Clock.UtcNow.ToLocalTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        // A count saved on another day is worth 0, and the Save that follows replaces it.
        int count = saved.GetText(dateKey, today) == today ? saved.GetInt(countKey) : 0;
        Save();
        for (float online = 0; ;)
        {
            if (CurrentHp < FullHp)
            {
                yield return Wait.Seconds(1);
                online++;
                if (online >= OnlineSeconds)
                {
                    online = 0;
                    Grant();
                }
            }
            else
            {
                // Time spent with full stamina doesn't count towards the next point.
                online = 0;
            }

            yield return null;
        }

        void Grant()
        {
            if (count >= MostOnlinePoints)
            {
                Log.Info("恢复次数已达上限，不再恢复");
                return;
            }

            // The 1 adds a point; PlayAgain passes 2 to spend one.
            AddOrDecreaseRemainTimes(1, _ => TellHp());
            count++;
            Save();
        }

        void Save()
        {
            saved.Set(countKey, count);
            saved.Set(dateKey, today);
        }
    }
}
