/*
 * Decides what the panel and the model show after a nerve button, a bottom item or a part of the
 * model is used. Current and _curSelectModelDef hold what is being told about; Click and
 * OnModelClicked set them and then bring text, swatches and items into step. Opening or closing an
 * item runs its handler, which sends Tell messages for the current nerve. Items must therefore be
 * closed before Current changes.
 */
namespace Kelto.Module;

/// <summary>What follows from a chosen nerve, an opened item and a tapped part.</summary>
public abstract partial class CranialNerveMenuPanel
{
    public bool IsTelling => Current is not null || _curSelectModelDef is not null;

    /// <summary>Shows or hides parts of a nerve.</summary>
    /// <param name="key">Of the nerve.</param>
    /// <param name="value">Whether they are shown; for the nerve itself a number, 1 for lit.</param>
    protected abstract void Tell(SceneMessageCMD cmd, string key, object value);

    /// <summary>
    /// The older panel overrides this to change the nerve's parts too, so a call may alter the
    /// model and not just the button.
    /// </summary>
    protected virtual void SetLook(CranialNerveUiMenuItem item, CNState state) => item.SetBtnColor(state);

    /// <summary>A tapped part may have left its nerve's distribution open.</summary>
    protected virtual void ClearFenBuModelInvisible()
    {
        // ShowDistribution records the id when showing and empties it when hiding, so an empty id
        // means there is nothing to clear.
        if (_currentBtnIdOfFenBuMode.Length > 0)
        {
            Tell(SceneMessageCMD.SwitchCranialNerveFenbuModel, _currentBtnIdOfFenBuMode, false);
        }
    }

    /// <summary>The nerve chosen before keeps its parts and a mark.</summary>
    private void Click(CranialNerveUiMenuItem item)
    {
        // Has to run while Current is still the nerve chosen before, since the close handlers send
        // their messages for Current.
        ResetBottomMenuEventState();
        if (Current is { } before && before != item)
        {
            SetLook(before, CNState.HalfBlue);
        }

        // A toggle: a Blue item turns Black and leaves no current nerve, while a Black or HalfBlue
        // one turns Blue and becomes current.
        SetLook(item, item.currentState == CNState.Blue ? CNState.Black : CNState.Blue);
        Current = item.currentState == CNState.Blue ? item : null;
        if (item.info is { btnsId.Length: > 0 } nerve)
        {
            Tell(SceneMessageCMD.SwitchCranialNerveModelsState, nerve.btnsId, (int)item.currentState);
        }

        RefrashBottomUIByRightMenu();
    }

    /// <summary>Closing an item also takes away what it has shown, even if it was closed.</summary>
    private void ResetBottomMenuEventState()
    {
        _curSelectModelDef = null;
        _lujing.CloseContent();
        _fenbu.CloseContent();
        _chengfen.CloseContent();
    }

    private void RefreshBottomUIByClickModel()
    {
        _oldSelectBottomUi = null;
        if (_chengfen.IsSelected)
        {
            _chengfen.CloseContent();
        }

        info.Show(_curSelectModelDef);
    }

    private void RefrashBottomUIByRightMenu()
    {
        ClearFenBuModelInvisible();
        _oldSelectBottomUi = null;
        if (Current?.info is { } nerve)
        {
            info.Write(nerve.cn_name, nerve.en_name, nerve.description);
            for (int i = 0; i < _colorG.Length; i++)
            {
                // Bit i of the row decides swatch i, so the order of _colorG matters.
                _colorG[i].IsOn = (nerve.xianwei_btns & (1 << i)) != 0;
            }
        }
        else if (_curSelectModelDef is null)
        {
            // With a tapped part the text is left alone, since the callers have already written
            // that part's text.
            info.Write("", "", "");
        }

        info.Block.IsOn = info.Description.Object.IsOn = IsTelling;
        if (Object.IsWide() && IsTelling)
        {
            info.Description.OpenContent();
        }
        else
        {
            info.Description.CloseContent();
        }

        ShowNerveItems(Current is not null);
    }

    protected void OnModelClicked(string? name)
    {
        if (Current is { } current)
        {
            // These calls do nothing without Current, so it is cleared only after them. The
            // distribution stays open if the tapped part belongs to it: with a fenbu of "a,b",
            // tapping b keeps it and tapping c hides it.
            ShowPath(false);
            if (name is null || current.info?.strFenBu.Contains(name) != true)
            {
                ShowDistribution(false);
            }

            ShowFibres(false);
            SetLook(current, CNState.HalfBlue);
            Current = null;
        }

        _curSelectModelDef = string.IsNullOrEmpty(name) ? null : SubmodelDefined.GetInstance().GetDefByName(name);
        if (!string.IsNullOrEmpty(name) && _curSelectModelDef is null)
        {
            // A part without a row is logged and then leaves the panel with nothing to tell, as if
            // no part were selected.
            kelto_log.LogWarning("脑神经解释_未配置" + name);
        }

        RefreshBottomUIByClickModel();
        ShowNerveItems(false);
    }

    private void ShowNerveItems(bool isShown)
    {
        _lujing.Object.IsOn = _fenbu.Object.IsOn = _chengfen.Object.IsOn = isShown;
        info.Place();
    }

    /// <summary>At most one item is open.</summary>
    private void SwitchBottomMenuState()
    {
        // Closing the item runs its close handler, which comes back to this method; the IsSelected
        // test has to fail by then, or the closing would repeat.
        if (_oldSelectBottomUi is { IsSelected: true } before)
        {
            before.CloseContent();
        }

        _oldSelectBottomUi = Array.Find([info.Description, _lujing, _fenbu, _chengfen], item => item.IsSelected);
        info.Place();
    }

    private void OpenDescription()
    {
        SwitchBottomMenuState();
        ShowPath(false);
        ShowDistribution(false);
        ShowFibres(false);
    }

    private void CloseDescription()
    {
        ShowNerve(true);
        SwitchBottomMenuState();
    }

    private void OpenPath()
    {
        // Comes first because closing the item before lights the nerve again. The calls below then
        // have the last word; in the other order the nerve would stay lit beside its path.
        SwitchBottomMenuState();
        ShowNerve(false);
        ShowPath(true);
        ShowDistribution(false);
        ShowFibres(false);
    }

    private void ClosePath()
    {
        ShowNerve(true);
        ShowPath(false);
        SwitchBottomMenuState();
    }

    private void OpenDistribution()
    {
        SwitchBottomMenuState();
        ShowNerve(false);
        // The path is shown along with the distribution, without the parts that IsNoBone rejects.
        TellCurrent(SceneMessageCMD.SwitchCranialNerveLuJingModelExceptGugeState, true);
        ShowDistribution(true);
        ShowFibres(false);
    }

    private void CloseDistribution()
    {
        ShowNerve(true);
        ShowDistribution(false);
        // Opening the distribution lit most of the path as well, so that has to go too.
        ShowPath(false);
        SwitchBottomMenuState();
    }

    private void OpenFibres()
    {
        SwitchBottomMenuState();
        ShowNerve(false);
        ShowPath(false);
        ShowDistribution(false);
        ShowFibres(true);
    }

    private void CloseFibres()
    {
        ShowNerve(true);
        ShowFibres(false);
        SwitchBottomMenuState();
    }

    private void ShowNerve(bool isShown) => TellCurrent(SceneMessageCMD.SwitchCranialNerveModelsState, isShown ? 1 : 0);

    private void ShowPath(bool isShown) => TellCurrent(SceneMessageCMD.SwitchCranialNerveLuJingModelState, isShown);

    private void ShowFibres(bool isShown) => TellCurrent(SceneMessageCMD.SwitchCranialNerveChenFenModelState, isShown);

    private void ShowDistribution(bool isShown)
    {
        // Without a current nerve the recorded id stays, so ClearFenBuModelInvisible can still
        // hide a distribution that a tap left open.
        if (Current?.info is { } nerve)
        {
            _currentBtnIdOfFenBuMode = isShown ? nerve.btnsId : "";
            Tell(SceneMessageCMD.SwitchCranialNerveFenbuModel, nerve.btnsId, isShown);
        }
    }

    private void TellCurrent(SceneMessageCMD cmd, object value)
    {
        if (Current?.info is { } nerve)
        {
            Tell(cmd, nerve.btnsId, value);
        }
    }
}
