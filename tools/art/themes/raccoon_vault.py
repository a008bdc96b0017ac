"""Raccoon's Vault: a bank at midnight, a door as round as the moon, and somebody who only wanted to look."""
import random

import scenes
import things
import rims
from bingo import Look
from kit import *

folder = "bingo/themes/raccoon_vault"
GREEN, MINT, IRON, BRASS = "#2F7A62", "#7FE0B8", ("#A8C8BE", "#5A8278", "#28443E"), ("#FFE9A8", "{gold}", "#C8861E")


def rivet(p, x, y): p.solid(circle(x, y, 11), IRON, line=4); p.add(path(f"M{x - 5} {y - 5}L{x + 5} {y + 5}"), "none", p.ink, 3)


look = Look("#2F8A6A", "#F2B632", ink="#0C201C", frame=IRON, stud=rivet, panel=("#10302A", "#24564A"), card=("#DCEFE4", "#A2C8B8"), cell=("#FFFFFF", "#F0F8F2", "#BCD4C8"),
    marked=(MINT, "#35A880", "#1A6A50"), missing=("#FFFFFF", "#FFD8A0", "#F08A3A"), plate=("#3A7A68", "#20483E"), rounds=8, rim=rims.steel)
pictures = {"door": (760, 760), "door_wheel": (300, 300), "near": (632, 300), "jar": (150, 180), "heap": (1100, 420)}


def boxes(p, x, y, columns, rows, wide=128, high=92, seed=1):
    """Safe deposit boxes; some stand open."""
    dice = random.Random(seed)
    for row in range(rows):
        for column in range(columns):
            a, b = x + column * wide, y + row * high
            if dice.random() < 0.14:
                p.add(rect(a, b, wide - 8, high - 8, 8), look.ink); p.glow(a + wide / 2, b + high / 2, 56, "{gold}", 0.9)
                for i in range(4): p.solid(circle(a + 28 + i * 22, b + high - 26, 14), BRASS, line=3)
                continue
            p.solid(rect(a, b, wide - 8, high - 8, 8), dice.choice((("#7FA89C", "#4E7A6E", "#2E5248"), ("#74A094", "#467064", "#284A42"))), line=4)
            p.solid(circle(a + wide - 32, b + high / 2 - 4, 9), BRASS, line=3); p.add(rect(a + 14, b + 14, 40, 15, 4), "#DCEFE4", opacity=0.6)


def background(p):
    scenes.sky(p, "#0A1E1C", "#1A4A40", "#2F6A58")
    boxes(p, -20, 60, 5, 12, seed=3); boxes(p, 1388, 60, 5, 12, seed=8)
    p.add(rect(0, 0, 2000, 1125), p.spot(1000, 420, 1100, ("#000000", 0), ("#06120F", 0.1), ("#06120F", 0.75)))
    p.solid(rect(610, -30, 780, 1200), ("#3E6E62", "#24483E", "#122A24"), line=10)
    p.glow(1000, 420, 620, "#FFD45A", 0.5)
    p.solid(rect(-20, -20, 2040, 66), IRON)
    for x in range(30, 2000, 80): p.solid(circle(x, 14, 9), IRON, line=3)
    for x, lean in ((420, 22), (1580, -22)):                                      # the guards' torches
        turned = f"translate({x} -40) rotate({-lean})"
        paint = p.gradient("radialGradient", f'gradientUnits="userSpaceOnUse" cx="0" cy="0" r="1" gradientTransform="{turned} scale(190 1000)"', [("#FFF6C8", 0.6, 0), ("#FFF0B0", 0.3, 0.5), ("#FFF0B0", 0, 1)])
        p.add(rect(0, 0, 2000, 1125), paint)
    p.add(path("M0 1010Q1000 940 2000 1010V1130H0Z"), ("#3A6A5C", "#16332C"))
    for i in range(26): x = 40 + i * 78; p.solid(oval(x, 1070 + (i * 37) % 30, 40, 15), BRASS, line=3)


def pipes(p):
    """Bars of the vault: the balls lie between them."""
    p.solid(rect(124, 108, 484, 194, 14), IRON)
    for x in (150, 246, 342, 438, 534, 588): p.solid(circle(x, 208, 7), BRASS, line=3)
    p.solid(rect(560, 94, 54, 222, 12), ("#7FA89C", "#4E7A6E", "#24443C"))
    for y in (128, 208, 286): p.solid(circle(587, y, 12), BRASS, line=4)


def machine(p):
    scenes.rails(p, look, pipes, glass=("#081A16", "#1E463C"))
    with p.joined():
        for x, y in around(620, 155, 144, 12): p.solid(circle(x, y, 17), BRASS)
        p.solid(circle(620, 155, 138), IRON)
    p.solid(circle(620, 155, 118), ("#C8E0D8", "#7FA89C", "#3A5E54"), line=5)
    for i in range(60): x, y = around(620, 155, 110, 60)[i]; a, b = around(620, 155, 104 if i % 5 else 99, 60)[i]; p.add(path(f"M{n(x)} {n(y)}L{n(a)} {n(b)}"), "none", look.ink, 3)
    p.solid(circle(620, 155, 98), p.ball("#5AA890", "#1E5A4A", "#06120F"), line=5)
    p.add(path("M556 108Q580 66 628 62"), "none", "#FFFFFF", 9, 0.5)


def stripes(p):
    p.solid(even(190, (190, 254), (130, 260), (124, 390), (190, 398)), "#FFFFFF", *((rect(110, y, 160, 17), "#2A3E4A") for y in (266, 300, 334, 368)), line=3)


def loot(p):
    with p.at(-50, -62, 0.42): things.bag(p, "#8A6A3E")


def cap(p): p.solid(blob((-74, -38, 1), (-62, -88), (0, -104), (62, -88), (74, -38, 1), (0, -54)), "#2A3E4A"); p.solid(blob((-78, -46), (0, -68), (78, -46), (74, -26), (0, -46), (-74, -26)), "#1A2A34", line=4)


def figure(f):
    with f.part("tail", (236, 390)) as p:
        tail = blob((226, 404), (296, 408), (352, 356), (344, 290), (300, 306), (262, 352))
        p.solid(tail, "#98A0BC", *((polygon((x, 250), (x + 26, 250), (x + 56, 430), (x + 30, 430)), "#3A3A5E") for x in (236, 284, 328)))
    f.person("#98A0BC", "#2A3E4A", "#1A2A34", "#3A3A5E", sleeves="#FFFFFF", cuffs="#2A3E4A", front=stripes, hold=loot)
    f.head("raccoon", 1.2, 164, cap)


def door(p):
    """It swings open at a great win."""
    with p.joined():
        for x, y in around(380, 380, 340, 12): p.solid(circle(x, y, 34), BRASS)
        p.solid(circle(380, 380, 330), IRON)
    p.solid(circle(380, 380, 280), ("#C8E0D8", "#7FA89C", "#3A5E54"), line=9); p.solid(circle(380, 380, 216), ("#5A8278", "#3A5E54", "#1E3A32"), line=8)
    for x, y in around(380, 380, 304, 24): p.solid(circle(x, y, 9), IRON, line=4)
    for x, y in around(380, 380, 248, 8): p.solid(circle(x, y, 17), BRASS, line=5)


def door_wheel(p):
    with p.joined():
        for x, y in around(150, 150, 122, 6): p.limb([(150, 150), (x, y)], 24, BRASS); p.solid(circle(x, y, 22), BRASS)
        p.solid(circle(150, 150, 46), BRASS)
    p.solid(circle(150, 150, 20), IRON, line=5)


def near(p):
    """Over a card that misses one number: a beam of light looks for it."""
    p.add(rect(5, 5, 622, 290, 30), "none", [("#FFF0A0", 0.9), ("#FFF0A0", 0.2), ("#FFF0A0", 0.9)], 9)
    for x, y, turn in ((22, 22, 0), (610, 22, 90), (610, 278, 180), (22, 278, 270)): p.add(path(f"M{x} {y + 46}V{y}H{x + 46}"), "none", "#FFD45A", 13, turn=(turn, x, y))


def jar(p):
    """What is saved."""
    p.solid(blob((30, 40, 1), (16, 80), (16, 150), (40, 172), (110, 172), (134, 150), (134, 80), (120, 40, 1)), [("#E8FFF6", 0.95), ("#A8E0CC", 0.9), ("#5AA88E", 0.95)])
    for i, (x, y) in enumerate(((46, 152), (76, 156), (106, 150), (60, 130), (92, 132), (44, 118), (74, 112), (106, 120))): p.solid(circle(x, y, 17), BRASS, line=4)
    p.solid(rect(24, 14, 102, 30, 10), ("#E86A5A", "#C83A3A", "#8A1E2A")); p.add(rect(56, 23, 38, 8, 4), p.ink); p.shine(36, 84, 6, 24, 6)


def heap(p):
    dice = random.Random(2)
    for row in range(9):
        for i in range(26):
            x = 30 + i * 41 + dice.uniform(-14, 14); top = 400 - 330 * math.sin(math.pi * x / 1100) ** 0.8
            y = top + row * 46
            if y < 420: p.solid(circle(x, y + 16, 30), BRASS, line=5); p.add(circle(x, y + 16, 18), "none", "#FFF0B0", 5)


charm = things.gold_bar


def tile(p, figure):
    scenes.sky(p, "#8AB8A8", "#3F7A68", "#163A32"); p.glow(256, 240, 260, "#FFE08A", 0.8)
    p.add(circle(256, 250, 220), "none", IRON[1], 40)
    for x, y in around(256, 250, 220, 12): p.solid(circle(x, y, 13), BRASS, line=4)
    p.draw(figure.still("cheering"), -17, 46, 1.44)
