using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Pause, jumps and questions: what the user does with a running session.</summary>
public sealed partial class TrainDefined
{
    private const string Template = "TrainController";

    private bool isJumping;
    private bool isCuePaused;

    private sealed class State
    {
        public AssetLoad? Controller { get; set; }
    }

    /// <summary>Makes the object that trainings are heard from. It outlives every page.</summary>
    public static void InitTrainController()
    {
        State kept = World.Current.Single<State>();
        if (kept.Controller is null && Catalogue.Current.Has(Template))
        {
            kept.Controller = Catalogue.Current.Create(Template);
            new TrainRecords().Send();
        }
    }

    /// <summary>Pauses without a word.</summary>
    public void AutoPause()
    {
        playing = false;
        if (timeline.IsPlaying)
        {
            isCuePaused = true;
            timeline.Pause();
        }
        else
        {
            _currentPlayUnit?.Pause();
        }

        _ap.BgPause();
    }

    public void AutoResume()
    {
        playing = true;
        if (isCuePaused)
        {
            isCuePaused = false;
            timeline.Resume();
        }
        else
        {
            _currentPlayUnit?.Resume();
        }

        _ap.BgPlay();
    }

    /// <summary>To the previous action; from a rest, to the one that was just trained.</summary>
    public IEnumerator LastAnim(Action callback) => Jump(Math.Max(0, currentAnimNum - 1), _ap.LastClip, callback);

    /// <summary>To the next action; from a rest, to the coming one.</summary>
    public IEnumerator NextAnim(Action callback) =>
        Jump(Math.Min(totalAnimNum - 1, IsResting ? currentAnimNum : currentAnimNum + 1), _ap.NextClip, callback);

    /// <summary>Ends the rest and announces the coming action.</summary>
    public void ScapeRest()
    {
        EndRestAction();
        _ap.RemindAudioPlay(_ap.NextClip);
        BootAudioPlay();
        ManualPlayAnimWithIndex();
    }

    /// <summary>Asks whether the user wants to leave.</summary>
    public void OnBackClick()
    {
        if (!IsRunning)
        {
            Abandon();
            SceneManagement.instance.RemoveScene();
            return;
        }

        if (isHeld)
        {
            return;
        }

        isHeld = true;
        if (!isJumping)
        {
            AutoPause();
        }

        TrainQuestions.Leave(playerTime, leave: ExitPlay, stay: () =>
        {
            isHeld = false;
            if (!isJumping)
            {
                AutoResume();
            }

            BackPopWindowResume?.Invoke();
        });
    }

    /// <summary>Shows the film that explains the action; the session waits behind it.</summary>
    public void PlayJiangjieVideo()
    {
        if (!IsRunning)
        {
            return; // still loading
        }

        string path = AssetsManager.Instance.GetLocalVideUrl(currentAnimInfo.TextOf("descVideoUrl"));
        if (!File.Exists(path))
        {
            HttpTool.ToastMsg("暂无数据");
            kelto_log.kelto_write_log("not found jj video :" + path);
            return;
        }

        bool hasPause = playing;
        isHeld = true;
        if (hasPause)
        {
            AutoPause();
        }

        FilmScene.Open(path, currentAnimInfo.TextOf("animationName"), () =>
        {
            isHeld = false;
            if (hasPause && IsRunning)
            {
                AutoResume();
            }
        });
    }

    /// <summary>Says where it goes, then plays from the action's announcement. It waits behind a question or a film.</summary>
    private IEnumerator Jump(int index, SoundClip? cue, Action callback)
    {
        int number = session;
        isJumping = true;
        AutoPause();
        EndUnit();
        _ap.CountAudioStop();
        if (IsResting)
        {
            EndRestAction();
        }

        Choose(index);
        BootAudioPlay();
        _ap.RemindAudioPlay(cue);
        yield return Wait.Seconds((cue?.Length ?? 0) + AudioPlayer.CuePause);
        while (isHeld && number == session)
        {
            yield return null;
        }

        isJumping = false;
        if (number == session)
        {
            ManualPlayAnimWithIndex();
            callback();
        }
    }

    private void ManualPlayAnimWithIndex()
    {
        isCuePaused = false;
        if (timeline.PlayAction(currentAnimNum))
        {
            playing = true;
            _ap.BgPlay();
        }
        else
        {
            kelto_log.kelto_write_log($"第{currentAnimNum}个动作不存在");
        }
    }
}
